using System.Collections;
using Kinloft.Client.Services;
using Kinloft.Common;
using Stage;
using Verrow.Client.Serializers;

/// Scripted player on the real client services, who records every call and its responses. Derived classes add their own actions to the habits.
public class ScriptedPlayer
{
    readonly Random mood = new(7);
    readonly string serverUrl;

    public ScriptedPlayer(string serverUrl)
    {
        this.serverUrl = serverUrl;
        Habits = [Rename, LookAround, ComeBack, Restart];
    }

    /// Uses the game's network settings, with which a call without a response fails instead of waiting for the connection.
    public bool HasGameSettings { get; init; }

    /// Switches on services that this game leaves off.
    public Action<KinloftServicesConfiguration>? Configure { get; init; }

    /// Actions from which the player picks at random.
    public List<Func<IEnumerator>> Habits { get; }

    public List<Question> Questions { get; } = [];

    protected static UserService Users => UserService.Instance;

    public void StartGame()
    {
        var runner = new SceneObject("Game").Add<Runner>();
        runner.Add<NetworkServiceFlusher>();
        var settings = new KinloftServicesConfiguration
        {
            ServerUrl = serverUrl,
            ProtobufSerializer = Serializers.Model,
            CoroutineRunner = runner,
            IsDLCEnabled = false,
        };
        if (HasGameSettings) (settings.OfflineIsError, settings.NetworkTimeoutSeconds, settings.MaxConcurrentApiRequests) = (true, 6, 5);
        Configure?.Invoke(settings);
        NetworkService.AlwaysOnline = HasGameSettings;
        KinloftServices.Initialize(() => new() { Version = "1.0.0", Bundle = "garden" }, settings);
    }

    public static void CloseGame() => KinloftServices.ShutDown();

    public IEnumerator Play(double seconds)
    {
        double end = Loop.Now + seconds;
        yield return SignIn();
        while (Loop.Now < end)
        {
            yield return Wait.Seconds(mood.Next(1, 20));
            yield return Habits[mood.Next(Habits.Count)]();
        }
    }

    public virtual IEnumerator SignIn()
    {
        yield return Wait.Until(static () => KinloftServices.IsInitialized);
        while (!Users.IsLoggedIn) yield return Ask("create", heard => Users.Create(heard));
        do yield return Open();
        while (Questions[^1].Answers is not [null]);
    }

    public IEnumerator SignInAgain()
    {
        yield return Ask("sign in again", Users.RecoverSession);
        yield return Open();
    }

    IEnumerator Open() => Ask("open", static heard => Users.Open(null, null, (_, error) => heard(error), includeDetailedError: true));

    IEnumerator Rename()
    {
        string name = $"Gardener {Questions.Count}";
        yield return Ask("rename", heard => Users.Update(null, name, null, null, heard));
    }

    /// Sends several calls at once, which travel in one batch.
    IEnumerator LookAround()
    {
        var factory = CommonServiceFactory.GetService<NetworkRequestFactory>();
        Question[] questions =
        [
            Begin("features", heard => NetworkService.QueueNetworkRequest(factory.RefreshFeatures(answer => heard(answer.Error)))),
            Begin("settings", heard => NetworkService.QueueNetworkRequest(factory.GetStandardSettings(answer => heard(answer.Error)))),
            Begin("rename", heard => Users.Update(null, $"Visitor {Questions.Count}", null, null, heard)),
        ];
        yield return Wait.Until(() => questions.All(static question => question.Answers.Count > 0));
    }

    IEnumerator ComeBack() => Open();

    protected IEnumerator Restart()
    {
        CloseGame();
        StartGame();
        yield return SignIn();
    }

    public IEnumerator Ask(string what, Action<Action<Error?>> ask)
    {
        var question = Begin(what, ask);
        yield return Wait.Until(() => question.Answers.Count > 0);
    }

    public Question Begin(string what, Action<Action<Error?>> ask)
    {
        var question = new Question(what);
        Questions.Add(question);
        ask(question.Answers.Add);
        return question;
    }

    /// A call and the errors that it has ended with, null for success. There should be exactly one entry, and that null.
    public sealed record Question(string What)
    {
        public List<Error?> Answers { get; } = [];
        public override string ToString() => $"{What}: {Answers.Count} answers {string.Join(", ", Answers.OfType<Error>())}";
    }

    sealed class Runner : Component;
}
