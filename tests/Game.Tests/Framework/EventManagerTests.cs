using Hollyrest;
using Stage;

public class EventManagerTests : StageTest
{
    readonly List<string> heard = [];

    void Plain() => heard.Add("plain");
    void WithArgument(object? argument) => heard.Add($"argument {argument ?? "null"}");
    void Fails() => throw new InvalidOperationException("oops");

    public EventManagerTests()
    {
        EventManager.AddListener(EngineEvent.Restart, Plain);
        EventManager.AddListener(EngineEvent.Restart, WithArgument);
    }

    public override void Dispose()
    {
        while (EventManager.IsListening(EngineEvent.Restart, Plain)) EventManager.RemoveListener(EngineEvent.Restart, Plain);
        EventManager.RemoveListener(EngineEvent.Restart, Fails);
        EventManager.Clear();
        base.Dispose();
    }

    [Fact]
    public void Each_way_of_raising_serves_its_own_kind_first()
    {
        EventManager.Invoke(EngineEvent.Restart);
        EventManager.Invoke(EngineEvent.Restart, 7);
        EventManager.Invoke(InputEvent.OnBackPressed);
        Assert.Equal(["plain", "argument null", "argument 7", "plain"], heard);
    }

    [Fact]
    public void A_listener_added_twice_is_called_twice_until_one_is_removed()
    {
        EventManager.AddListener(EngineEvent.Restart, Plain);
        EventManager.Invoke(EngineEvent.Restart);
        EventManager.RemoveListener(EngineEvent.Restart, Plain);
        EventManager.Invoke(EngineEvent.Restart);
        Assert.Equal(3, heard.Count(static one => one == "plain"));
    }

    [Fact]
    public void A_listener_that_throws_ends_the_raise_but_not_the_caller()
    {
        EventManager.AddListener(EngineEvent.Restart, Fails);
        EventManager.Invoke(EngineEvent.Restart);
        Assert.Equal(["plain"], heard);
        Assert.Single(TakeErrors());
    }

    [Fact]
    public void A_view_hears_while_it_lives_or_only_while_it_shows()
    {
        var view = new SceneObject("view").Add<Layout>();
        view.Listen(EngineEvent.OnDataLoaded, () => heard.Add("lives"));
        view.Listen(EngineEvent.OnDataLoaded, argument => heard.Add($"shows {argument}"), whileEnabled: true);
        EventManager.Invoke(EngineEvent.OnDataLoaded, 1);
        view.Object.ActiveSelf = false;
        EventManager.Invoke(EngineEvent.OnDataLoaded, 2);
        view.Object.ActiveSelf = true;
        EventManager.Invoke(EngineEvent.OnDataLoaded, 3);
        view.Object.Destroy();
        Frames(1);
        EventManager.Invoke(EngineEvent.OnDataLoaded, 4);
        Assert.Equal(["shows 1", "lives", "lives", "shows 3", "lives"], heard);
    }

    [Fact]
    public void Clearing_spares_listeners_without_an_argument()
    {
        EventManager.Clear();
        EventManager.Invoke(EngineEvent.Restart);
        Assert.Equal(["plain"], heard);
    }
}
