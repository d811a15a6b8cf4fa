using System.Collections;

namespace Hollyrest;

/// Turns an empty process into a running game: makes the managers wave by wave, signs the player in, and hands over to the first screen.
public class Bootstrap : Component
{
    public enum State
    {
        Init,
        Start,
        Login,
        Data,
        Loading,
        Finished,
    }

    /// The knocking at a server in trouble has a pause.
    const double SecondsBetweenAttempts = 0.5;

    KinloftManager kinloft = null!;

    public State CurrentState { get; private set; }

    /// Begins the game, in its window as in a test.
    public static Bootstrap Begin() => new SceneObject(nameof(Bootstrap)).Add<Bootstrap>();

    public override void OnCreate()
    {
        Object.Persistent = true;
        if (!Engine.IsLoaded) new SceneObject(nameof(Engine)).Add<Engine>();
        // Not registered: a restart of the game leaves the services alone.
        kinloft = Engine.Instance!.Object.Add<KinloftManager>();
        Run(Boot());
    }

    public IEnumerator Boot()
    {
        Engine.IsRunning = false;
        CurrentState = State.Start;
        Add<LocManager>();
        Add<CanvasManager>();
        Add<InputManager>();
        DebugMenu.AddLabel("System/User", static () => AuthServices.UserId.ToString());
        Later.AddCommand();
        yield return kinloft.Init();
        LoginAsync();
        while (CurrentState <= State.Login) yield return null;
        CurrentState = State.Finished;
        Engine.IsRunning = true;
        EventManager.Invoke(EngineEvent.OnGameLoaded);
    }

    static new T Add<T>() where T : Component, new()
    {
        Log.LogChannel("Adding " + typeof(T).Name, Log.Channel.Login);
        return Engine.Add<T>();
    }

    async void LoginAsync()
    {
        CurrentState = State.Login;
        await AuthServices.Login();
        while (!await AuthServices.Open()) await Wait.Seconds(SecondsBetweenAttempts);
        CurrentState = State.Data;
    }
}
