using System.Reflection;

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
        Bus.AddEventListener("a", evt => { Hear(evt); Bus.DispatchEvent(new Number("b", 3)); });
        Bus.AddEventListener("b", Hear);
        Assert.True(Bus.DispatchEvent(new Number("a", 1)));
        Assert.True(Bus.DispatchEvent(new Number("b", 2)));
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
        Assert.True(Bus.DispatchEventImmediately(new Number("x", 1)));
        Bus.RemoveEventListener("x", hear);
        Bus.DispatchEventImmediately(new Number("x", 2));
        Assert.Equal(["x 1", "x 1", "x 2"], heard);

        Bus.AddEventListener("bad", _ => throw new InvalidOperationException("on purpose"));
        Bus.DispatchEvent("bad");
        Bus.DispatchEvent(new Number("x", 3));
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
        Bus.AddEventListener("tick", _ => count++);
        Parallel.For(0, 1000, _ => Assert.True(Bus.DispatchEvent("tick")));
        Runtime.Frame();
        Assert.Equal(1000, count);

        Speed.Within(1, () =>
        {
            for (var i = 0; i < 10_000; i++)
                Bus.DispatchEvent("tick");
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

    [Fact]
    public void A_class_hears_only_its_own_events_and_says_so_when_its_name_comes_without_contents()
    {
        Action<ItemSold> hear = sold => heard.Add($"{sold.type} {sold.Index}");
        Bus.AddEventListener(hear);
        Bus.AddEventListener(MergeEvent.MERGE_BORAD_SELL_ITEM, evt => heard.Add(evt.type));
        Bus.DispatchEventImmediately(new ItemSold(7));
        Assert.Equal(["MERGE_BORAD_SELL_ITEM 7", "MERGE_BORAD_SELL_ITEM"], heard);

        var wrong = Assert.Throws<InvalidOperationException>(() => Bus.DispatchEventImmediately(MergeEvent.MERGE_BORAD_SELL_ITEM));
        Assert.Contains("MERGE_BORAD_SELL_ITEM", wrong.Message);
        Assert.Contains(nameof(ItemSold), wrong.Message);

        Bus.RemoveEventListener(hear);
        Assert.True(Bus.DispatchEventImmediately(MergeEvent.MERGE_BORAD_SELL_ITEM));
    }

    [Fact]
    public void No_two_classes_share_a_name()
    {
        var classes = new[] { typeof(BaseEvent).Assembly, typeof(ItemSold).Assembly, typeof(EventFeatures).Assembly }.SelectMany(part => part.GetTypes())
            .Where(type => !type.IsAbstract && type.IsAssignableTo(typeof(INamedEvent)));
        var names = classes.Select(type => (string)type.GetProperty(nameof(INamedEvent.Name), BindingFlags.Public | BindingFlags.Static | BindingFlags.FlattenHierarchy)!.GetValue(null)!);
        Assert.Equal([], names.CountBy(name => name).Where(name => name.Value > 1));
    }

    [Fact]
    public void A_bus_that_complains_tells_the_other_listeners_all_the_same()
    {
        var complaints = new List<string>();
        var bus = new EventBus(error => complaints.Add(error.Message));
        bus.AddEventListener("x", _ => throw new InvalidOperationException("on purpose"));
        bus.AddEventListener("x", Hear);
        bus.DispatchEvent(new Number("x", 1));
        bus.DispatchEvent(new Number("x", 2));
        bus.Drain();
        Assert.Equal(["x 1", "x 2"], heard);
        Assert.Equal(["on purpose", "on purpose"], complaints);
    }

    void Hear(BaseEvent evt) => heard.Add($"{evt.type} {(evt as Number)?.Value}");

    sealed record Number(string type, int Value) : BaseEvent(type);
}
