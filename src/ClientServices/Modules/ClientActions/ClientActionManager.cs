using System.Reflection;

namespace Kinloft.Client.Services;

/// Executes the player's actions on the device, so that their effects show at once. Callbacks let ClientActionLog record them for the server.
public static class ClientActionManager
{
    static readonly ILogger logger = LogManager.Instance.GetLogger(nameof(ClientActionManager));

    static readonly MethodInfo register = typeof(ClientActionManager).GetMethod(nameof(RegisterExecutor))!;

    /// Executors by the exact type of their actions.
    static readonly Dictionary<Type, Action<ClientAction>> executors = [];

    public static Action<ClientAction>? OnActionBeginExecuting { get; set; }
    public static Action<ClientAction>? OnActionEndExecuting { get; set; }
    public static Action<ClientAction>? OnActionSucceeded { get; set; }

    /// Creates and registers the executors in the assemblies, except those that are marked as ManuallyRegistered.
    public static void Initialize(params IEnumerable<Assembly> executorModules)
    {
        foreach (var type in executorModules.SelectMany(module => module.GetExportedTypes()))
        {
            if (type.IsAbstract || type.ContainsGenericParameters) continue;
            if (type.GetCustomAttribute<ClientActionExecutorAttribute>() is { ManuallyRegistered: true }) continue;
            if (GetClientActionType(type) is { } kind) register.MakeGenericMethod(kind).Invoke(null, [Activator.CreateInstance(type)]);
        }
    }

    public static void RegisterExecutor<TAction>(IClientActionExecutor<TAction>? executor) where TAction : ClientAction
    {
        if (executor is not null) executors[typeof(TAction)] = action => executor.Execute((TAction)action);
    }

    public static bool HasExecutor(Type actionKind) => executors.ContainsKey(actionKind);

    /// Executes an action, by default with the executor that is registered for its type. Returns false if that failed.
    public static bool Execute<T>(T clientAction, IClientActionExecutor<T>? executor = null) where T : ClientAction
    {
        Action<ClientAction>? execute = executor is not null ? _ => executor.Execute(clientAction) : executors.GetValueOrDefault(clientAction.GetType());
        if (execute is null)
        {
            logger.Error(
                "Unable to execute ClientAction of type {0} because no ClientActionExecutor is available for it - "
                + "annotate an implementation of IClientActionExecutor with the [ClientActionExecutor] attribute for this type of ClientAction",
                clientAction.GetType());
            return false;
        }

        OnActionBeginExecuting?.Invoke(clientAction);
        try
        {
            execute(clientAction);
            OnActionEndExecuting?.Invoke(clientAction);
        }
        catch (Exception exception)
        {
            logger.Error("Exception while executing ClientAction {0}: {1}", clientAction, exception);
            return false;
        }
        OnActionSucceeded?.Invoke(clientAction);
        return true;
    }

    public static Type? GetClientActionType(Type executorType) =>
        executorType.GetInterfaces()
            .FirstOrDefault(one => one.IsGenericType && one.GetGenericTypeDefinition() == typeof(IClientActionExecutor<>))
            ?.GenericTypeArguments[0];
}
