namespace TMatch.Tests.Events;

public sealed class EventTests : RuntimeTest
{
    static EventDispatcher Bus => EventDispatcher.Instance;

    [Fact]
    public void A_listener_that_throws_holds_up_nobody_and_the_village_hears_nothing()
    {
        List<string> heard = [];
        Bus.AddEventListener<TMatchTripleEvent>(_ => throw new InvalidOperationException("on purpose"));
        Bus.AddEventListener<TMatchTripleEvent>(sent => heard.Add($"{sent.id} {sent.deltaCnt}"));
        Bus.AddEventListener(EventEnum.TMATCH_GAME_START, sent => heard.Add($"{((BaseEvent)sent).datas?[0]}"));
        global::EventDispatcher.Instance.AddEventListener(EventEnum.TMATCH_GAME_START, _ => heard.Add("village"));

        Assert.True(Bus.DispatchEvent(new TMatchTripleEvent(17, -1)));
        Assert.True(Bus.DispatchEvent(EventEnum.TMATCH_GAME_START, "now"));
        Assert.False(Bus.DispatchEvent(EventEnum.TMATCH_GAME_WIN));
        Assert.Empty(heard);
        Runtime.Frame();

        Assert.Equal(["17 -1", "now"], heard);
        Assert.Contains("on purpose", Assert.Single(Complaints));
        Complaints.Clear();
    }
}
