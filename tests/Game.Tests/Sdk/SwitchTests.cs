using static ZorvanSDK.FunctionsSwitchManager;

namespace Willowmend.Game.Tests.Sdk;

public sealed class SwitchTests : ServerTest
{
    static FunctionsSwitchManager Switches => FunctionsSwitchManager.Instance;

    [Fact]
    public void The_server_decides_for_new_players_only()
    {
        Switches.Init();
        Assert.False(Switches.FunctionOn(FuncType.SignIn));
        Await(() => Switches.FunctionOn(FuncType.SignIn), "the switches");
        Assert.False(Switches.FunctionOn(FuncType.Count));

        Saved.Home.AbTestConfig.Clear();
        Assert.True(Switches.FunctionOn(FuncType.Count));
    }
}
