public class AldervanePlatformTests : SdkTest
{
    readonly List<string> heard = [];

    [Fact]
    public void Behaviours_hear_of_everything_in_the_order_of_their_priorities()
    {
        CorrowinSdk.Start();
        Add(20000, "late");
        Add(2, "broken", fails: true);
        Add(2, "early");
        Assert.Equal(["broken start", "early start", "late start"], After(static () => Frames(1)).Take(3));
        Add(3, "newcomer");
        Assert.Equal(["broken frame", "early frame", "newcomer frame", "late frame"], After(static () => Frames(1)));
        Assert.Equal(["broken focus False", "early focus False", "newcomer focus False", "late focus False"], After(static () => Loop.SetFocused(false)));
        Assert.Equal(["broken pause True", "early pause True", "newcomer pause True", "late pause True"], After(static () => Loop.SetPaused(true)));
        Assert.Equal(["broken quit", "early quit", "newcomer quit", "late quit"], After(Loop.Quit));
        Assert.NotEmpty(TakeErrors());
    }

    [Fact]
    public void There_is_one_platform_whatever_a_scene_brings()
    {
        var own = new SceneObject("garden").Add<AldervanePlatform>();
        Assert.Same(own, AldervanePlatform.Instance);
        Assert.Equal(("AldervanePlatform", true), (own.Name, own.Object.Persistent));

        var second = new SceneObject("second", new SceneObject("meadow")).Add<AldervanePlatform>();
        Assert.True(second.IsDestroyed);
        Assert.Same(own, AldervanePlatform.Instance);
        Assert.Equal(["[ALDERVANE-SDK] Another AldervanePlatform instance was created from scene: meadow object: second. "
            + "Check this to avoid issues."], TakeErrors());
    }

    void Add(int priority, string name, bool fails = false) => ServiceBehaviourRegister.Add(new Recorded(priority, fact =>
    {
        heard.Add($"{name} {fact}");
        if (fails && fact != "quit") throw new InvalidOperationException(name);
    }));

    List<string> After(Action happening)
    {
        heard.Clear();
        happening();
        return heard;
    }

    sealed class Recorded(int priority, Action<string> hear) : IServiceBehaviour
    {
        public int Priority() => priority;
        public void OnStart() => hear("start");
        public void OnFrame() => hear("frame");
        public void OnFocusChanged(bool hasFocus) => hear($"focus {hasFocus}");
        public void OnPauseChanged(bool paused) => hear($"pause {paused}");
        public void OnQuit() => hear("quit");
    }
}
