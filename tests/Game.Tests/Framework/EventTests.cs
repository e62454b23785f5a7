namespace Willowmend.Game.Tests.Framework;

public sealed class EventTests : RuntimeTest
{
    readonly List<string> heard = [];

    EventDispatcher Bus => EventDispatcher.Instance;

    [Fact]
    public void Queued_events_arrive_in_order_in_the_next_frame_those_of_listeners_too()
    {
        Assert.False(Bus.DispatchEvent("early"));
        Bus.AddEventListener("early", Hear);
        Bus.AddEventListener("a", evt => { Hear(evt); Bus.DispatchEvent("b", 3); });
        Bus.AddEventListener("b", Hear);
        Assert.True(Bus.DispatchEvent("a", 1));
        Assert.True(Bus.DispatchEvent("b", 2));
        Assert.Empty(heard);
        Runtime.Frame();
        Assert.Equal(["a 1", "b 2", "b 3"], heard);
    }

    [Fact]
    public void A_listener_added_twice_hears_twice_and_one_that_throws_holds_up_only_its_own_frame()
    {
        Action<BaseEvent> hear = Hear;
        Bus.AddEventListener("x", hear);
        Bus.AddEventListener("x", hear);
        Assert.True(Bus.DispatchEventImmediately("x", 1));
        Bus.RemoveEventListener("x", hear);
        Bus.DispatchEventImmediately("x", 2);
        Assert.Equal(["x 1", "x 1", "x 2"], heard);

        Bus.AddEventListener("bad", _ => throw new InvalidOperationException("on purpose"));
        Bus.DispatchEvent("bad");
        Bus.DispatchEvent("x", 3);
        Runtime.Frame();
        Assert.DoesNotContain("x 3", heard);
        Runtime.Frame();
        Assert.Contains("x 3", heard);
        Complaints.Clear();
    }

    [Fact]
    public void Events_of_all_threads_reach_the_main_loop_and_ten_thousand_are_cheap()
    {
        var count = 0;
        var payload = new object[] { 1 };
        Bus.AddEventListener("tick", _ => count++);
        Parallel.For(0, 1000, _ => Assert.True(Bus.DispatchEvent("tick", payload)));
        Runtime.Frame();
        Assert.Equal(1000, count);

        Speed.Within(1, () =>
        {
            for (var i = 0; i < 10_000; i++)
                Bus.DispatchEvent("tick", payload);
            Runtime.Frame();
        });
    }

    [Fact]
    public async Task Typed_events_go_to_those_who_listened_when_they_were_obtained()
    {
        var first = EventManager.Instance.Subscribe<NativeVersionChanged>(evt => heard.Add("first " + evt.NewVersion));
        var pending = EventManager.Instance.Trigger<NativeVersionChanged>().Data("1", "2");
        EventManager.Instance.Subscribe<NativeVersionChanged>(evt => heard.Add("second " + evt.NewVersion));
        EventManager.Instance.Unsubscribe(first);
        pending.Trigger();
        Assert.Equal(["first 2"], heard);

        await Task.Run(() => EventManager.Instance.Trigger<NativeVersionChanged>().Data("2", "3").TriggerInMainThread());
        Assert.Single(heard);
        Runtime.Frame();
        Assert.Equal(["first 2", "second 3"], heard);
    }

    void Hear(BaseEvent evt) => heard.Add($"{evt.type} {string.Join(",", evt.datas!)}");
}
