using static Gameplay.UserData;

/// <summary>One cell of a reward window and what it shows.</summary>
public class RewardData
{
    public required SceneObject gameObject;
    public Image? image;
    public Image? tipIcon;
    public LocalizeText? numText;
    public Animator? animator;
    public int type;
    public int num;

    /// <summary>The cell on an object with the usual parts.</summary>
    public static RewardData Of(SceneObject cell) => new()
    {
        gameObject = cell,
        image = cell.Find("Icon")?.Get<Image>(),
        tipIcon = cell.Find("Icon/TipIcon")?.Get<Image>(),
        numText = cell.Find("Text")?.Get<LocalizeText>(),
        animator = cell.Get<Animator>(),
    };

    public void SetActive(bool isActive) => gameObject.ActiveSelf = isActive;

    public void UpdateReward(ResData resData)
    {
        UpdateReward(resData.id, resData.count, resData.mcRes);
        if (tipIcon != null)
            tipIcon.Object.ActiveSelf = resData.isMaterCard;
    }

    /// <summary>Shows a thing and its number, or a comfort of the player's card. An unknown thing keeps the picture that is there.</summary>
    public void UpdateReward(int type, int num, MasterCardResource? mcRes = null)
    {
        (this.type, this.num) = (type, num);
        var comfort = UserData.Instance.IsResource(type) ? null : mcRes;
        if (comfort != null)
            numText?.SetTerm(comfort.Description, comfort.RewardParam, comfort.ExtraParam);
        else
            numText?.SetText(AmountText(type, num));
        if (image != null)
            image.Sprite = (comfort != null ? Runtime.Current.Assets.Sprite($"ShopAtlas/{comfort.Icon}") : GetResourceIcon(type, ResourceSubType.Big)) ?? image.Sprite;
    }

    /// <summary>How many there are, or how long endless energy lasts.</summary>
    public static string AmountText(int id, int count) =>
        id == (int)ResourceId.Infinity_Energy ? TimeUtils.GetTimeString(count, shortStr: true) : Utils.FormatCount(count);

    public void PlayAnimation(string animName) => animator?.Play(animName);
}
