using System.Globalization;
using ZorvanSDK.Network.API.Protocol;
using ZorvanSDK.Network.BI;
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
        public bool isChange;
    }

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

    public void SendMergeEvent(MergeEventArgs args) => BIManager.Instance.SendEvent(new BiEventTamberlin
    {
        MergeEvent = new BiEventTamberlin.Types.MergeEvent
        {
            MergeEventType = args.MergeEventType,
            ItemAId = args.itemAId.ToString(CultureInfo.InvariantCulture),
            IsChange = args.isChange,
        },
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
