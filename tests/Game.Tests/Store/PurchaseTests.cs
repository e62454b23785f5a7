/*
 * Drives purchases through IAPManager against a real server, with a road between them that can
 * lose payment traffic. A test posts Buy to the main loop, lets frames pass, and often ends the
 * program with Restart, which builds a new till on the same data folder. Settle then has the till
 * complete what stayed open. Saved.Home.Exp stands for the goods, one per delivery, and Count for
 * the booked revenue, so a lost or doubled delivery shows up as a wrong number.
 */
using System.Text;
using Google.Protobuf;

namespace Willowmend.Game.Tests.Store;

/// <summary>Buys with everything that can go wrong on the way, and counts what arrives.</summary>
public sealed class PurchaseTests() : ServerTest(Directory.CreateTempSubdirectory("buyer").FullName)
{
    const string Gems = "willowmend.gems.1";
    const string Shop = $$"""[{"id":1,"product_id":"{{Gems}}","price":1.99}]""";

    LossyRoad road = null!;
    IAPManager till = null!;

    public override async Task InitializeAsync()
    {
        await base.InitializeAsync();
        // The road needs the server's address and Restart needs the road's, which fixes this
        // order.
        road = new(Server.Address, request => request.Path.StartsWithSegments("/api/payment"));
        Restart();
    }

    public override void Dispose()
    {
        road.Dispose();
        Complaints.Clear();
        base.Dispose();
        // The folder goes last, after the runtime that works in it has ended.
        Directory.Delete(Runtime.DataFolder!, recursive: true);
    }

    /// <summary>
    /// In each round the program ends a frame later, once with all that it had set on the disk, once with what was really there.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Goods_that_were_paid_come_once_whenever_the_program_ends(bool isDiskBehind)
    {
        var isOver = false;
        // The round gets one frame more each time, from none at all, until a purchase is complete
        // within its frames. So the end of the program falls on one step of the purchase after
        // another.
        for (var frames = 0; !isOver; frames++)
        {
            // What is left of the purchase before is not this one's.
            Runtime.Preferences.SaveNow();
            var (owned, counted) = (Saved.Home.Exp, Count);
            Buy(_ => { });
            for (var i = 0; i < frames && !isOver; i++)
            {
                Runtime.Frame();
                Thread.Sleep(1);
                // Buy stores "1" as user data, so an empty text shows that the order was closed.
                // Goods alone are not enough, for the program may still end between delivery and
                // closing.
                isOver = Saved.Home.Exp > owned && till.GetUserData(Gems) == "";
            }
            Restart(isDiskBehind);
            // Must be read before Settle, which closes the pending order and wipes out this trace
            // of the payment. Goods already there also prove it, since the order may be closed by
            // then.
            var isPaid = till.CheckPendingPurchase() != null || Saved.Home.Exp > owned;
            Settle();
            Assert.True(Saved.Home.Exp == owned + (isPaid ? 1 : 0), $"Ended after {frames} frames, the player had {owned} and has {Saved.Home.Exp}; paid: {isPaid}.");
            Assert.Equal(counted + (isPaid ? 1u : 0), Count);
            Assert.True(!isPaid || till.GetUserData(Gems) == "", $"Ended after {frames} frames, the paid order was never closed.");
        }
    }

    [Fact]
    public void Goods_that_were_paid_come_once_whatever_is_cut_between_device_and_server()
    {
        var kinds = Enum.GetValues<Loss>();
        // Takes each ordered triple, with repeats: three kinds of loss would make 27 purchases.
        foreach (var losses in from first in kinds from second in kinds from third in kinds select new[] { first, second, third })
        {
            var owned = Saved.Home.Exp;
            foreach (var loss in losses)
                road.Losses.Enqueue(loss);
            bool? isBought = null;
            Buy(answer => isBought = answer);
            Await(() => isBought != null, "the end of the purchase");
            Settle();
            // A purchase may end before it has met the three losses. Those left over would hit the
            // login in Restart or the next round.
            road.Losses.Clear();
            Restart();
            Settle();
            // A purchase reported as failed must bring nothing, not even after the restart, and a
            // successful one exactly one.
            Assert.True(Saved.Home.Exp == owned + (isBought == true ? 1 : 0), $"With {string.Join(", ", losses)} the player had {owned} and has {Saved.Home.Exp}.");
            Assert.Null(till.CheckPendingPurchase());
        }
    }

    [Fact]
    public void An_open_payment_is_delivered_before_the_same_is_paid_again()
    {
        till.Store.LeavesPurchasesOpen = true;
        Buy(_ => { });
        // A transaction id shows that the store took the money, so the restart leaves a paid order
        // behind.
        Await(() => till.Store.Find(Gems)!.TransactionId != "", "the payment");
        Restart();

        var asked = 0;
        // Set after Restart, which replaces the till. It counts how often the player is asked to
        // pay; zero proves that the second purchase delivered the first payment.
        till.Store.Till = (_, answer) => { asked++; answer(true); };
        bool? isBought = null;
        Buy(answer => isBought = answer);
        Await(() => isBought != null, "the goods");
        Assert.Equal((true, 0, 1), (isBought, asked, Saved.Home.Exp));
    }

    /// <summary>The first purchase is still on its way to the server then.</summary>
    [Fact]
    public void Whoever_buys_again_at_once_gets_both()
    {
        bool? isBought = null;
        Buy(_ => { });
        Await(() => Saved.Home.Exp == 1, "the first goods");
        Buy(answer => isBought = answer);
        Await(() => isBought != null, "the end of the second purchase");
        Assert.Equal((true, 2, 2u), (isBought, Saved.Home.Exp, Count));
    }

    [Fact]
    public void Whoever_changed_his_mind_can_buy_the_same_after_a_slow_start()
    {
        // The refusal lasts until Restart, which makes a new till.
        till.Store.Till = static (_, answer) => answer(false);
        bool? isBought = null;
        Buy(answer => isBought = answer);
        Await(() => isBought == false, "the refusal");
        Restart(isSlow: true);
        Buy(answer => isBought = answer);
        Await(() => isBought == true, "the goods");
    }

    /// <summary>The device slept, and the server has forgotten the login by now.</summary>
    [Fact]
    public void Whoever_comes_back_after_days_can_buy_at_once()
    {
        // Moves the server's clock alone. No login follows here, so the purchase has to get over
        // the forgotten one by itself.
        ServerClock.Skip(TimeSpan.FromDays(3));
        bool? isBought = null;
        Buy(answer => isBought = answer);
        Await(() => isBought != null, "the end of the purchase");
        Assert.Equal((true, 1), (isBought, Saved.Home.Exp));
    }

    [Theory]
    [InlineData("-1")]
    [InlineData("999999999999999999999")]
    public void Goods_come_also_where_the_server_names_a_price_that_is_none(string price)
    {
        var order = new SPreparePayment { Payment = new() { PaymentId = "order", PriceUS = price } };
        // The answer is encrypted with the API secret, as the game expects it, so the bad price
        // gets as far as the code that reads it.
        road.Bodies["/api/payment/prepare"] = Rc4.Apply(Encoding.UTF8.GetBytes(ConfigurationController.Instance.APIServerSecret), order.ToByteArray());
        bool? isBought = null;
        Buy(answer => isBought = answer);
        Await(() => isBought != null, "the end of the purchase");
        // The price falls back to that of the shop table: 1.99 makes 199 cents. Neither -1 nor a
        // number beyond 64 bits may reach the sum.
        Assert.Equal((true, 1, 199ul), (isBought, Saved.Home.Exp, Saved.Common.RevenueUSDCents));
    }

    [Fact]
    public void A_payment_without_known_goods_stays_open_until_they_are_known()
    {
        // Returning false says that the goods were not given, which keeps the paid order open for
        // CompletePayments after the restart.
        Runtime.MainLoop.Post(() => till.PurchaseProduct(Gems, (_, _, _, _) => false));
        Await(() => till.CheckPendingPurchase() != null, "the open payment");
        Restart();
        Settle();
        Assert.Equal((1, 1u), (Saved.Home.Exp, Count));
    }

    static uint Count => Saved.Common.RevenueCount;

    /// <summary>Buys from within a frame, as the game does: what waits there goes on there, and ends with the program.</summary>
    void Buy(Action<bool> answer) => Runtime.MainLoop.Post(() => till.PurchaseProduct(Gems, (isPaid, _, _, _) =>
    {
        // The answer comes before the goods but in the same callback, so a test that waits for it
        // between frames finds both.
        answer(isPaid);
        return isPaid && Give();
    }, userData: "1"));

    static bool Give()
    {
        Saved.Home.Exp++;
        return true;
    }

    /// <summary>Lets the game take up what was left, until nothing is.</summary>
    void Settle()
    {
        var tries = 0;
        Await(() =>
        {
            // Asks on the first check and on every twentieth after it, which gives an attempt time
            // to reach the server before the next.
            if (tries++ % 20 == 0)
                Runtime.MainLoop.Post(() => till.CompletePayments((_, _, _, _) => Give()));
            return till.CheckPendingPurchase() == null;
        }, "the end of all purchases");
    }

    /// <summary>Ends the program and starts it again.</summary>
    /// <param name="isDiskBehind">What the disk had not got yet is lost.</param>
    /// <param name="isSlow">The till tries to open before anybody has told it what there is to buy.</param>
    void Restart(bool isDiskBehind = false, bool isSlow = false)
    {
        var folder = Runtime.DataFolder!;
        // Read before the program ends and put back during the restart, so that what it writes
        // while ending is lost as well.
        var disk = isDiskBehind ? Disk.Read(folder) : null;
        RestartRuntime(() => disk?.PutBack());
        // The keys of the first start must be found again; new ones could not read what was saved.
        Secrets.Use(folder, mayMake: false);
        Settings(road.Address, ("versionfile/Version", "{}"), ("configs/global/shop", Shop));
        new StorageSubSystem().Init();
        Account.Init();
        GlobalConfigManager.Instance.InitTableConfigs();
        till = new();
        if (isSlow)
            till.Init(null, null, null);
        till.Init([Gems], null, null);
        // The rounds log in again and again, and the server answers such a caller only after a
        // while.
        ServerClock.Skip(TimeSpan.FromMinutes(1));
        Login();
        Await(till.IsInitialized, "the store");
        Frames(2);
    }
}
