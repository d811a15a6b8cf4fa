using Aldervane.Ads.Listeners;

public class ListenerTests : SdkTest
{
    readonly List<string> heard = [];
    readonly AdsEventsDispatcher dispatcher = new();
    readonly IRewardedEventsListener listener;

    public ListenerTests() => listener = new RewardedEventsListener(dispatcher);

    [Fact]
    public void What_comes_on_the_main_thread_is_heard_at_once_and_before_what_waits()
    {
        listener.SetOnUserRewarded(Hear);
        listener.SetOnRewardedDismissed(() => Hear("dismissed"));
        Elsewhere(() => { listener.OnUserRewarded("first"); listener.OnRewardedDismissed(); listener.OnUserRewarded("last"); });
        Assert.Empty(heard);
        listener.OnUserRewarded("now");
        Assert.Equal(["now"], heard);
        Frames(2);
        Assert.Equal(["now", "first", "dismissed", "last"], heard);
    }

    [Fact]
    public void Whoever_is_there_when_the_main_thread_comes_to_it_hears_of_it()
    {
        listener.SetOnRewardedShown(Hear);
        Elsewhere(() => listener.OnRewardedShown("shown"));
        listener.RemoveOnRewardedShown(Hear);
        listener.SetOnRewardedShown(text => Hear($"late {text}"));
        Frames(2);
        Assert.Equal(["late shown"], heard);
    }

    [Fact]
    public void A_handler_is_there_as_often_as_it_was_set()
    {
        listener.SetOnRewardedLoaded(Hear);
        listener.SetOnRewardedLoaded(Hear);
        listener.SetOnRewardedLoaded(null);
        listener.OnRewardedLoaded("twice");
        listener.RemoveOnRewardedLoaded(Hear);
        listener.OnRewardedLoaded("once");
        listener.RemoveOnRewardedLoaded(Hear);
        listener.RemoveOnRewardedLoaded(Hear);
        listener.OnRewardedLoaded("never");
        Assert.Equal(["twice", "twice", "once"], heard);
    }

    [Fact]
    public void One_that_fails_stops_no_other_callback()
    {
        listener.SetOnRewardedShown(static _ => throw new InvalidOperationException("broken"));
        listener.SetOnRewardedShown(Hear);
        listener.SetOnRewardedDismissed(() => Hear("dismissed"));
        Elsewhere(() => { listener.OnRewardedShown(""); listener.OnRewardedDismissed(); });
        Frames(2);
        Assert.Equal(["dismissed"], heard);
        Assert.Contains("broken", Assert.Single(TakeErrors()));
    }

    [Fact]
    public void Handlers_may_come_and_go_on_all_threads()
    {
        int count = 0;
        Parallel.For(0, 1000, i =>
        {
            listener.SetOnRewardedClicked(Count);
            if (i % 2 == 0) listener.RemoveOnRewardedClicked(Count);
        });
        listener.OnRewardedClicked();
        Assert.Equal(500, count);

        void Count() => count++;
    }

    [Fact]
    public void Native_code_calls_the_wrapped_listener_by_names()
    {
        IAdViewEventsListener banner = new AdViewEventsListenerAndroid(new AdViewEventsListener(dispatcher));
        banner.SetOnAdViewShown(text => Hear($"shown [{text}]"));
        banner.SetOnAdViewClicked(() => Hear("clicked"));
        var native = Assert.IsAssignableFrom<INativeListener>(banner);
        Assert.Equal("com.aldervane.ads.listeners.IAdViewEventsListener", native.InterfaceName);
        Elsewhere(() => { native.Call("OnAdViewShown"); native.Call("OnAdViewClicked"); native.Call("OnNothingKnown", "?"); });
        Frames(2);
        Assert.Equal(["shown []", "clicked"], heard);
    }

    [Fact]
    public void Without_a_dispatcher_nobody_hears()
    {
        IMediatorEventsListener silent = new MediatorEventsListener(null);
        silent.SetOnInitializationFailure(Hear);
        silent.OnInitializationFailure("");
        Assert.Empty(heard);
    }

    void Hear(string text) => heard.Add(text);

    static void Elsewhere(Action calls)
    {
        var thread = new Thread(() => calls());
        thread.Start();
        thread.Join();
    }
}
