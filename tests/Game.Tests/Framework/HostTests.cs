namespace Willowmend.Game.Tests.Framework;

public sealed class HostTests : RuntimeTest
{
    static readonly List<string> story = [];

    readonly SubSystemManager host = new();

    public HostTests() => story.Clear();

    [Fact]
    public void Sub_systems_go_through_their_life_in_order_and_leave_in_reverse()
    {
        host.AddSubSystem<First>("A");
        host.AddSubSystem<Second>();
        host.AddSubSystem<Third>("B");
        host.Start();
        host.Update(0.5f);
        host.OnApplicationPause(true);
        host.Release();
        host.Update(0.5f);

        Assert.Equal(
            ["First init", "Second init", "Third init", "First start", "Third start", "First 0.5", "Third 0.5", "First paused", "Third released", "Second released", "First released"],
            story);
        Assert.True(host.AddGroup("A"));
    }

    [Fact]
    public async Task Whoever_waits_in_a_sub_system_learns_that_it_was_released_meanwhile()
    {
        var (kept, released) = (new SubSystemManager().AddSubSystem<Second>("A")!, host.AddSubSystem<Second>("A")!);
        var (isThere, isGone) = (kept.DelayCareDestory(500), released.DelayCareDestory(500));
        host.Release();
        Runtime.Frame(1);
        Runtime.Frame();
        Assert.True(await isThere);
        Assert.False(await isGone);
    }

    [Fact]
    public void A_name_is_taken_once_and_without_a_group_nothing_is_made()
    {
        Assert.Null(host.AddSubSystem<First>());
        Assert.True(host.AddGroup("Framework"));
        Assert.False(host.AddGroup("Framework"));
        Assert.Contains("Framework", Assert.Single(Complaints));
        Complaints.Clear();
    }

    [Fact]
    public void A_global_sub_system_is_reached_by_its_class_once_it_is_initialised()
    {
        var made = host.AddSubSystem<First>("A");
        Assert.Same(made, First.Instance);
        Assert.Null(First.SeenWhileInit);
    }

    [Fact]
    public void Managers_are_made_once_survive_scenes_and_come_back_when_destroyed()
    {
        var first = Service.Instance;
        Assert.Equal((1, typeof(Service).FullName + " (Singleton)"), (first.Inits, first.Object.Name));
        Runtime.Scene.Replace();
        Assert.Same(first, Service.Instance);
        first.Object.DestroyNow();
        Assert.NotSame(first, Service.Instance);
    }

    /// <summary>Else a countdown would be slower on a slow machine.</summary>
    [Fact]
    public void Seconds_and_cycles_lose_nothing_to_frames_that_end_between_them()
    {
        var (seconds, cycles, ends) = (0, 0, 0);
        var timer = new AdvancedTimer(2, 0.5f) { onCycle = _ => cycles++, onEnd = _ => ends++ };
        TickManager.Instance.AddSecond(_ => seconds++);
        TickManager.Instance.AddTick(passed => timer.Update(passed));
        for (var frame = 0; frame < 16; frame++)
            Runtime.Frame(0.1875);
        Assert.Equal((3, 4, 1), (seconds, cycles, ends));
    }

    class First : GlobalSystem<First>, IInitable, IStart, IUpdatable, IOnApplicationPause
    {
        public static First? SeenWhileInit;

        public void Init()
        {
            SeenWhileInit = Instance;
            story.Add("First init");
        }

        public void Release() => story.Add("First released");
        public void Start() => story.Add("First start");
        public void Update(float deltaTime) => story.Add("First " + deltaTime);
        public void OnApplicationPause(bool pauseStatus) => story.Add("First paused");
    }

    class Second : SubSystem, IInitable
    {
        public void Init() => story.Add("Second init");
        public void Release() => story.Add("Second released");
    }

    class Third : SubSystem, IInitable, IStart, IUpdatable
    {
        public void Init() => story.Add("Third init");
        public void Release() => story.Add("Third released");
        public void Start() => story.Add("Third start");
        public void Update(float deltaTime) => story.Add("Third " + deltaTime);
    }

    class Service : Manager<Service>
    {
        public int Inits;

        protected override void InitImmediately()
        {
            Inits++;
            Assert.Same(this, Instance);
        }
    }
}
