namespace Willowmend.Game.Tests;

/// <summary>A player with a new save, in a game whose tables hold only what the test writes down.</summary>
public abstract class PlayerTest : TableTest
{
    protected static readonly GameBIManager.ItemChangeReasonArgs Reason = new(BiEventTamberlin.Types.ItemChangeReason.Debug);

    protected PlayerTest()
    {
        Secrets.Use(null, mayMake: true);
        new StorageSubSystem().Init();
        var host = new SubSystemManager();
        host.AddSubSystem<UserData>("Gameplay");
        host.AddSubSystem<DecoManager>();
    }

    protected static UserData Wallet => UserData.Instance;

    /// <summary>Saves, forgets everything and reads the save again.</summary>
    protected static void Restart()
    {
        StorageManager.Instance.SaveToLocal();
        StorageManager.Instance.Object.DestroyNow();
        new StorageSubSystem().Init();
    }

    /// <summary>Sets the device's clock.</summary>
    protected void At(string time) => Runtime.Clocks.DeviceShift += DateTimeOffset.Parse(time, CultureInfo.InvariantCulture) - Runtime.Clocks.DeviceTime;

    protected void Numbers(params (string Key, int Value)[] numbers)
    {
        Table("global/globalconfignumber", "[" + string.Join(",", numbers.Select(one => $$"""{"key":"{{one.Key}}","value":"{{one.Value}}"}""")) + "]");
        GlobalConfigManager.Instance.InitTableConfigs();
    }
}
