namespace Willowmend.Game.Tests.Sdk;

/// <summary>Actions that come in bursts, on the system's own timers.</summary>
public class DelayActionTests
{
    [Fact]
    public void A_burst_runs_once_at_its_end_or_at_its_beginning()
    {
        var (late, early) = (new List<int>(), new List<int>());
        for (var i = 0; i < 5; i++)
        {
            var number = i;
            // However slow the machine is, nothing is due before the last one.
            DelayAction.Debounce("save", i < 4 ? 60_000 : 1, () => { lock (late) late.Add(number); });
            DelayAction.Throttle("save", 60_000, () => early.Add(number));
        }
        DelayAction.Throttle("load", 60_000, () => early.Add(9));

        Assert.Equal([0, 9], early);
        Assert.True(SpinWait.SpinUntil(() => { lock (late) return late.Count > 0; }, 10_000));
        DelayAction.Debounce("save", 1, () => { lock (late) late.Add(7); });
        Assert.True(SpinWait.SpinUntil(() => { lock (late) return late.Count > 1; }, 10_000));
        Assert.Equal([0, 7], late);
    }
}
