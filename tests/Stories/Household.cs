namespace Willowmend.Stories;

/// <summary>People who share devices and a server, one at a time. Each device has a folder of its own; the first one is called "".</summary>
sealed class Household : IDisposable
{
    const string Reward = "UIPopupReward/Root/getRward", Ok = "UIPopupNotice/Root/ButtonGroup/ButtonNew";
    const string Box = "UIPopupMsgBox/GeneralPopupContent/", Sure = Box + "ButtonGroup/ButtonOK";

    /// <summary>Begins at home on the first device, with a village that has no word yet.</summary>
    public Household() => Game = Story.AtHome(withServer: true);

    /// <summary>The program that runs now.</summary>
    public Story Game { get; private set; }

    /// <summary>How often somebody was asked which village goes on.</summary>
    public int Questions { get; private set; }

    /// <summary>What notices said since the last change of device.</summary>
    public List<string> Notices { get; } = [];

    /// <summary>The card that is pressed where somebody is asked; "Progress1" is the server's village, "Progress2" the device's.</summary>
    public string Answer { get; set; } = "";

    /// <summary>Ends the program and starts it on a device, up to the door.</summary>
    public void Use(string device, bool isKilled = false, Action<string>? meanwhile = null)
    {
        var before = Game;
        Game = before.StartAgain(meanwhile, device, isKilled);
        before.Dispose();
        Notices.Clear();
        PrivacyModel.Instance.SetPrivacyAgreed(true);
        Game.WaitFor(() => Game.Scene == StatusType.Login, "the door");
    }

    /// <summary>Goes in as whoever was here last, and takes what waits there.</summary>
    public void GoIn()
    {
        Game.Press("UILogin/PlayButton");
        ComeHome();
    }

    /// <summary>Opens the village of a word at the door.</summary>
    public void GoIn(string word)
    {
        Game.Press("UILogin/FacebookButton");
        SignIn(word);
        ComeHome();
    }

    /// <summary>Gives the village a word.</summary>
    public void Bind(string word)
    {
        Game.Press("UIHomeMain/Root/Views/MainGroup/RightGroup/TopGroup/ButtonSet");
        Game.Press("UIPopupSet/Root/Rows/SaveButton");
        SignIn(word);
        Game.WaitFor(() => AccountManager.Instance.HasBindFacebook(), "the village to be bound");
        ComeHome();
    }

    /// <summary>Makes room at the door for somebody else.</summary>
    /// <param name="forgetsWord">Unties the village from its word.</param>
    /// <returns>What he is told of the way back before he goes.</returns>
    public string Leave(bool forgetsWord = false)
    {
        Game.Press("UIHomeMain/Root/Views/MainGroup/RightGroup/TopGroup/ButtonSet");
        Game.Press($"UIPopupSet/Root/Rows/Bound/{(forgetsWord ? "UntieButton" : "LeaveButton")}");
        Game.WaitFor(() => Game.CanTouch(Sure), "the question");
        var told = Game.Read(Box + "Text");
        Game.Press(Sure);
        Game.WaitFor(() => Game.Scene == StatusType.BackLogin && Game.CanTouch("UILogin/PlayButton"), "the door");
        return told;
    }

    /// <summary>Buys the smallest pack of gems, up to the payment.</summary>
    public void Pay()
    {
        StoreModel.Instance.Purchase(1);
        Game.Press("UIPlayMoney/Root/PayButton");
    }

    /// <summary>Takes the first letter with what is in it.</summary>
    public void TakeLetter()
    {
        Game.WaitFor(MailDataModel.Instance.HasNoReadMails, "the first letter");
        MailDataModel.Instance.ClaimMail("welcome", _ => { });
        Game.WaitFor(() => !MailDataModel.Instance.HasNoReadMails(), "the first letter to be read");
    }

    /// <summary>Fills so many orders, with things that lie ready.</summary>
    public static void Serve(int count)
    {
        var orders = TaskModuleManager.Instance;
        for (var left = count; left > 0; left--)
        {
            var order = orders.CurTaskList[0];
            foreach (var id in order.ItemIds)
                MergeManager.Instance.SetNewBoardItem(MergeManager.Instance.FindEmptyGrid(31), id, (int)MergeItemStatus.open, RefreshItemSource.notDeal);
            Assert.NotNull(orders.FillOrder(order));
        }
    }

    public void Dispose() => Game.Dispose();

    /// <summary>Writes a word, wherever the player is asked for one.</summary>
    public void SignIn(string word)
    {
        Game.WaitFor(() => Game.See("UIPopupSaveProgress") != null, "the sign-in");
        Game.See("UIPopupSaveProgress/Root/Word")!.Get<TextField>()!.Text = word;
        Game.Press("UIPopupSaveProgress/Root/FBSignButton");
    }

    /// <summary>Answers all that comes up, until the village is there to be played.</summary>
    void ComeHome()
    {
        var frames = 0;
        SampleGame.KnowTheWay();
        Game.WaitFor(() =>
        {
            if (Game.CanTouch($"UIPopupChooseProgress/Root/{Answer}/Button"))
            {
                Questions++;
                Game.Press($"UIPopupChooseProgress/Root/{Answer}/Button");
                Game.Press($"UIPopupConfirmProgress/Root/{Answer}/Button");
            }
            else if (Game.CanTouch(Ok))
            {
                Notices.Add(Game.Read("UIPopupNotice/Root/MiddleGroup/TextHint"));
                Game.Press(Ok);
            }
            else if (Game.CanTouch(Reward))
                Game.Press(Reward);
            else if (Game.CanTouch("UICGVideo/SkipButton"))
                Game.Press("UICGVideo/SkipButton");
            // Offers and presents of the day are seen and left.
            else if (Game.Scene == StatusType.Home && ++frames % 60 == 0 && UIManager.Instance.GetTopPopUp() != null)
                Game.PressBack();
            return Game.Scene == StatusType.Home && Game.CanTouch("UIHomeMain/Root/BottomGroup/Middle/Play");
        }, "the village");
    }
}
