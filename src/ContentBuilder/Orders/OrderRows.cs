using Willowmend.Tables;

namespace Willowmend.ContentBuilder.Orders;

/// <summary>A list of orders that follow one another: 1 holds the usual ones, 2 those that pay in keys. Worth is counted in first things of a line.</summary>
[Table("configs/task/orderlists")]
public sealed class OrderList : TableBase
{
    [Unique, AtLeast(1)] public int id;

    /// <summary>The number of its first order.</summary>
    [AtLeast(1)] public int first;
    [AtLeast(1)] public int count;

    /// <summary>Small ones between large ones, so that every visit fills some: what each is worth of a usual one, in turn.</summary>
    [Needed] public float[] beat = [];
    [AtLeast(1)] public int least = 1;

    /// <summary>No usual one asks for more, or slow ones would fill the table in the end.</summary>
    [AtLeast(1)] public int most = int.MaxValue;

    /// <summary>One in so many is hard; 0 for none. It is worth so many times a usual one and asks for these lines in turn.</summary>
    [AtLeast(0)] public int hardEvery;
    public float harder = 1;
    [Refers(typeof(TableMergeLine))] public int[] hardLines = [];

    /// <summary>For one in so many a pack in the shop helps; 0 for none.</summary>
    [AtLeast(0)] public int helpEvery;

    /// <summary>An order brings a dog biscuit for each of these worths that it reaches.</summary>
    public int[] biscuits = [];

    /// <summary>Who has paid has more energy: orders ask for so many times more, and pay as much more.</summary>
    public float paid = 1;

    public override int GetID() => id;
}

/// <summary>What a usual order is worth at some place of a list. Between two places it grows evenly.</summary>
[Table("configs/task/orderworth")]
public sealed class OrderWorth : TableBase
{
    [Unique, AtLeast(1)] public int id;
    [Refers(typeof(OrderList))] public int list;
    [AtLeast(1)] public int place;
    [AtLeast(1)] public int worth;

    public override int GetID() => id;
}

/// <summary>A line that orders ask for.</summary>
[Table("configs/task/orderlines")]
public sealed class OrderLine : TableBase
{
    [Unique, Refers(typeof(TableMergeLine))] public int id;

    /// <summary>How often it is asked for, which is about as often as its tools give it.</summary>
    [AtLeast(1)] public int weight;

    /// <summary>How many of its things may be wanted at once.</summary>
    [AtLeast(1)] public int atOnce = 1;

    /// <summary>By how many levels its things stay below those of others, because they are rare.</summary>
    [AtLeast(0)] public int below;

    /// <summary>How many times as many coins its things bring as those of the first lines, because their tools come late.</summary>
    public float times = 1;
    public bool paysKeys;

    /// <summary>The neighbour who introduces it: he orders three of its small things, one after the other. 0: nobody has to.</summary>
    [Refers(typeof(TableTaskHeadSpine))] public int neighbour;

    public override int GetID() => id;
}

/// <summary>What players up to a level are asked for.</summary>
[Table("configs/task/orderbands")]
public sealed class OrderBand : TableBase
{
    /// <summary>The level.</summary>
    [Unique, AtLeast(1)] public int id;

    /// <summary>Worth of the smallest thing, if the tools always drop that, and level of the highest.</summary>
    [AtLeast(1)] public int least;
    [AtLeast(1)] public int most;

    /// <summary>How often, in percent, the second thing of an order is of the first one's line. The more, the fewer lines lie on the board.</summary>
    [AtLeast(0)] public int stay;

    public override int GetID() => id;
}

/// <summary>What an order pays for a thing of a level, usually and while its line is introduced. Great things are paid better.</summary>
[Table("configs/task/orderpay")]
public sealed class OrderPay : TableBase
{
    /// <summary>The level of the thing.</summary>
    [Unique, AtLeast(1)] public int id;
    [AtLeast(1)] public int coins;
    [AtLeast(1)] public int keys;
    [AtLeast(0)] public int welcomeCoins;
    [AtLeast(0)] public int welcomeKeys;

    public override int GetID() => id;
}
