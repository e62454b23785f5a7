/// <summary>The parcels of the Easter event.</summary>
public sealed class EasterGiftConfigManager() : EventConfigManager("OPS_EVENT_TYPE_EASTER_GIFT", new TableBook().Add<EasterBundle>(), "Configs/Activity/EasterGift/eastergift")
{
    public static EasterGiftConfigManager Instance => Singleton<EasterGiftConfigManager>.Instance;
}
