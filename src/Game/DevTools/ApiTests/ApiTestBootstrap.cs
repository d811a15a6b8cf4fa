using System.Collections;
using Kinloft.Client.Config;

namespace Test.ApiTest;

/// Starts only what calls to the server need: a session for the player, and the content. No screens or features are loaded.
public class ApiTestBootstrap : Component
{
    public enum State { Init, Login, Data, Loading, Finished }

    const double Pause = 0.5;

    public State CurrentState { get; private set; }

    public override void OnCreate()
    {
        Object.Persistent = true;
        if (!Engine.IsLoaded) new SceneObject(nameof(Engine)).Add<Engine>();
        Run(Init());
    }

    IEnumerator Init()
    {
        Engine.IsRunning = false;
        yield return StreamingAssetsManifest.Init();
        Engine.Add<AssetManager>();
        Engine.Add<LocManager>();
        Engine.Add<CanvasManager>();
        Engine.Add<InputManager>();
        EnvironmentSettings.Init();
        yield return Wait.Until(static () => EnvironmentSettings.GetBackendURL().Length > 0);
        yield return Engine.Instance!.Object.GetOrAdd<KinloftManager>().Init();
        yield return RetryUntilSuccess(State.Login, AuthServices.Login);
        yield return RetryUntilSuccess(State.Data, static () => AuthServices.Open(failSilentlyOnNetworkErrors: true));
        while (!ConfigService.IsLoaded) yield return null;
        Engine.Add<UserManager>();
        Engine.Add<GameDataManager>();
        yield return RetryUntilSuccess(State.Loading, FetchBootData);
        Engine.IsRunning = true;
        Tell(State.Finished);
    }

    IEnumerator RetryUntilSuccess(State state, Func<Task<bool>> step)
    {
        Tell(state);
        while (true)
        {
            var done = step();
            while (!done.IsCompleted) yield return null;
            if (done is { IsCompletedSuccessfully: true, Result: true }) yield break;
            if (done.Exception is { } failure) Log.LogException(failure.InnerException!);
            yield return Wait.RealSeconds(Pause);
        }
    }

    void Tell(State state)
    {
        CurrentState = state;
        EventManager.Invoke(EngineEvent.OnBootProgressChanged, (float)state / (float)State.Finished);
    }

    static async Task<bool> FetchBootData()
    {
        await Task.WhenAll(
            Engine.Get<GameDataManager>()!.FetchGameData(immediate: true, updateConfigs: true),
            Engine.Get<UserManager>()!.SetUser(AuthServices.UserId));
        return GlobalData.HasData && GlobalData.HasInventory;
    }
}
