using static ZorvanSDK.Network.API.Protocol.BiEventTamberlin.Types;

/// <summary>Reports what the player did.</summary>
public class GameBIManager : Manager<GameBIManager>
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

    /// <summary>Reports that something happened in the game, with up to three texts that tell more, and others by their names.</summary>
    public void SendGameEvent(GameEventType type, string? data1 = null, string? data2 = null, string? data3 = null, Dictionary<string, string>? extras = null) => BIManager.Instance.SendEvent(new BiEventTamberlin
    {
        GameEvent = new GameEvent { GameEventType = type, Data1 = data1 ?? "", Data2 = data2 ?? "", Data3 = data3 ?? "", Extras = { extras ?? [] } },
    });

    /// <summary>Reports a change of a resource and what the player has now.</summary>
    public void SendItemChangeEvent(int resourceId, long amount, ulong current, ItemChangeReasonArgs args) => BIManager.Instance.SendEvent(new BiEventTamberlin
    {
        ItemChange = new ItemChange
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
        BIManager.Instance.SendEvent(new BiEventTamberlin
        {
            MergeEvent = new BiEventTamberlin.Types.MergeEvent
            {
                MergeEventType = args.MergeEventType,
                ItemAId = Id(args.itemAId),
                ItemALevel = (uint)args.ItemALevel,
                ItemBId = Id(args.itemBId),
                ItemBLevel = (uint)args.itemBLevel,
                ItemCId = Id(args.itemCId),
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

        static string Id(int id) => id == 0 ? "" : id.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>Finds an event by the name that tables give it, such as "GAME_EVENT_STORY_SHOW".</summary>
    public static bool TryParseGameEventType(string name, out GameEventType type)
    {
        var words = name.Split('_', StringSplitOptions.RemoveEmptyEntries).Select(word => char.ToUpperInvariant(word[0]) + word[1..].ToLowerInvariant());
        if (Enum.TryParse(string.Concat(words), out type) && Enum.IsDefined(type))
            return true;
        type = default;
        DebugUtil.LogError("TryParseGameEventType, parse error, string : {0}", name);
        return false;
    }

    /// <summary>Reports that a place got another look.</summary>
    public void SendDecoEvent_ChangeItem(int roomId, int nodeId, string itemId) => BIManager.Instance.SendEvent(new BiEventTamberlin
    {
        Decoration = new() { Feature = "change_style", RoomId = (uint)roomId, RoomNodeId = (ulong)nodeId, RoomNodeItemId = itemId },
    });

    /// <summary>What the analytics call a resource; things of the board have no name of their own there.</summary>
    public static Item ResourceId2BIItem(int resourceId) => resourceId switch
    {
        102 => Item.Coin,
        103 => Item.Crystal,
        104 => Item.Exp,
        201 => Item.Energy,
        _ => Item.Gem,
    };
}
