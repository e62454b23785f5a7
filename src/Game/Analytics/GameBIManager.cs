using Google.Protobuf.Reflection;
using static ZorvanSDK.Network.API.Protocol.BiEventTamberlin.Types;
using ItemType = TMatch.ItemType;
using ResourceId = Gameplay.UserData.ResourceId;

/// <summary>
/// Reports what the player did, each time with what the player has at that moment. What happens to a player for the first time
/// is reported once.
/// </summary>
public partial class GameBIManager : Manager<GameBIManager>
{
    /// <summary>Why an amount changed. Every change of the wallet carries one.</summary>
    public record struct ItemChangeReasonArgs(ItemChangeReason reason)
    {
        public string? data1;
        public string? data2;
        public string? data3;
        public uint boostId;
        public ulong cardId;
    }

    /// <summary>What happened to things of the board.</summary>
    public class MergeEventArgs
    {
        public MergeEventType MergeEventType;
        public int itemAId;
        public int ItemALevel;
        public int itemBId;
        public int itemBLevel;
        public int itemCId;
        public int itemCLevel;
        public bool isLock;
        public bool isChange;
        public string? data1;
        public Dictionary<string, string> extras = [];

        public MergeEventArgs() { }

        /// <summary>Names one thing, or two, with their levels.</summary>
        public MergeEventArgs(MergeEventType type, TableMergeItem a, TableMergeItem? b = null)
        {
            (MergeEventType, itemAId, ItemALevel) = (type, a.id, a.level);
            if (b != null)
                (itemBId, itemBLevel) = (b.id, b.level);
        }
    }

    const string FirstTime = "Ftue";

    static readonly EnumDescriptor eventTypes = BiEventTamberlin.Descriptor.EnumTypes.Single(type => type.Name == nameof(GameEventType));

    /// <summary>Reports that something happened in the game, with up to three texts that tell more.</summary>
    public void SendGameEvent(GameEventType type, string? data1 = null, string? data2 = null, string? data3 = null, Dictionary<string, string>? extras = null, string? status = null)
    {
        if (type.ToString().Contains(FirstTime) && !Saved.Home.BiEvents.TryAdd((int)type, (int)type))
            return;
        SendBIEvent(new() { GameEvent = new() { GameEventType = type, Data1 = data1 ?? "", Data2 = data2 ?? "", Data3 = data3 ?? "", Status = status ?? "", Extras = { extras ?? [] } } });
    }

    /// <summary>Reports a change of a resource and what the player has now.</summary>
    public void SendItemChangeEvent(int resourceId, long amount, ulong current, ItemChangeReasonArgs args) => SendBIEvent(new()
    {
        ItemChange = new()
        {
            Item = ResourceId2BIItem(resourceId),
            Amount = amount,
            Current = current,
            Reason = args.reason,
            BoostId = args.boostId,
            Data1 = args.data1 ?? "",
            Data2 = args.data2 ?? "",
            Data3 = args.data3 ?? "",
        },
    });

    /// <summary>Reports it together with the room that is left on the board and in the bag.</summary>
    public void SendMergeEvent(MergeEventArgs args)
    {
        var board = MergeManager.Instance;
        SendBIEvent(new()
        {
            MergeEvent = new()
            {
                MergeEventType = args.MergeEventType,
                ItemAId = Text(args.itemAId),
                ItemALevel = (uint)args.ItemALevel,
                ItemBId = Text(args.itemBId),
                ItemBLevel = (uint)args.itemBLevel,
                ItemCId = Text(args.itemCId),
                ItemCLevel = (uint)args.itemCLevel,
                IsLock = args.isLock,
                IsChange = args.isChange,
                Data1 = args.data1 ?? "",
                BagRemainCell = (uint)board.GetLeftBagCount(),
                BagTotalCell = (uint)board.GetBagCapacity(),
                BoardRemainCell = (uint)board.GetEmptBoardItemCount(),
                StoreCell = (uint)board.GetRewardCount(),
                Extras = { args.extras },
            },
        });
    }

    public void SendDecoEvent_enter_room(int roomId) => SendBIEvent(new() { Decoration = new() { Feature = "enter_room", RoomId = (uint)roomId } });
    public void SendDecoEvent_complete_room(int roomId) => SendBIEvent(new() { Decoration = new() { Feature = "complete_room", RoomId = (uint)roomId } });

    public void SendDecoEvent_purchase_style(int roomId, int nodeId, int keyCost) =>
        SendBIEvent(new() { Decoration = new() { Feature = "purchase_style", RoomId = (uint)roomId, RoomNodeId = (uint)nodeId, RoomNodeKeyCost = (uint)keyCost } });

    public void SendDecoEvent_ChangeItem(int roomId, int nodeId, string itemId) =>
        SendBIEvent(new() { Decoration = new() { Feature = "change_style", RoomId = (uint)roomId, RoomNodeId = (uint)nodeId, RoomNodeItemId = itemId } });

    /// <summary>What the analytics call a resource; things of the board have no name of their own there.</summary>
    public static Item ResourceId2BIItem(int resourceId) => resourceId switch
    {
        (int)ResourceId.Coin => Item.Coin,
        (int)ResourceId.RareDecoCoin => Item.Crystal,
        (int)ResourceId.Exp => Item.Exp,
        (int)ResourceId.Energy => Item.Energy,
        (int)ResourceId.Mermaid => Item.Mermaid,
        (int)ItemType.TMCoin => Item.CoinTm,
        (int)ItemType.TMEnergy => Item.EnergyTm,
        (int)ItemType.TMStar => Item.Star,
        >= (int)ItemType.TMMagnet and <= (int)ItemType.TMWeeklyChallengeBuff => Item.MagnetTm + (resourceId - (int)ItemType.TMMagnet),
        _ => Item.Gem,
    };

    /// <summary>An event by the name that tables give it, "GAME_EVENT_FTUE_LOBBY"; false, after a line in the log, when there is none.</summary>
    public static bool TryParseGameEventType(string name, out GameEventType type)
    {
        var found = eventTypes.FindValueByName(name.ToUpperInvariant());
        type = (GameEventType)(found?.Number ?? 0);
        if (found == null)
            Log.Error($"TryParseGameEventType, parse error, string : {name}");
        return found != null;
    }

    /// <summary>The name that tables give an event.</summary>
    public static string NameOf(GameEventType type) => eventTypes.FindValueByNumber((int)type)?.Name ?? "ERROR";

    void SendBIEvent(BiEventTamberlin happened)
    {
        try
        {
            happened.Common = new()
            {
                Diamond = Amount(UserData.ResourceId.Diamond),
                Coin = Amount(UserData.ResourceId.Coin),
                Energy = (ulong)Saved.Home.Energy,
                TotalTask = (ulong)Saved.Game.TaskGroups.CompleteNormalNum,
                Level = (uint)Saved.Home.Level,
                CurrentRoomId = (uint)Saved.Home.CurRoomId,
                Adcommonid = (uint)AdConfigHandle.Instance.GetCommonID(),
                Energyfrenzy = EnergyTorrentModel.Instance.IsOpen(),
            };
            BIManager.Instance.SendEvent(happened);
        }
        catch (Exception error)
        {
            // A report is never worth what the player was doing.
            Log.Error($"BI SendGameEvent:{error}");
        }
    }

    static ulong Amount(UserData.ResourceId id) => (ulong)Math.Max(0, UserData.Instance.GetRes((int)id));

    static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
