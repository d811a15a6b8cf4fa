using System.Collections.Concurrent;
using System.Reflection;

namespace Stage;

/// The types that markup can name: all those of Stage and of every assembly that builds on it.
static class Tags
{
    static readonly ConcurrentDictionary<Assembly, ILookup<string, Type>> assemblies = [];
    static readonly ConcurrentDictionary<(string Name, Type Wanted), IReadOnlyList<Type>> found = [];

    /// Loaded assemblies that aren't registered yet.
    static readonly ConcurrentQueue<Assembly> newAssemblies = [];

    static Tags()
    {
        // Deadlock: the thread that loads an assembly may hold a lock that the initialisation of this class waits for. The handler therefore only uses a local
        // variable, and leaves the assembly in the queue.
        var queue = newAssemblies;
        AppDomain.CurrentDomain.AssemblyLoad += (_, loaded) => queue.Enqueue(loaded.LoadedAssembly);
        foreach (var assembly in AppDomain.CurrentDomain.GetAssemblies()) queue.Enqueue(assembly);
    }

    static void RegisterNewAssemblies()
    {
        if (newAssemblies.IsEmpty) return;
        lock (newAssemblies)
            while (newAssemblies.TryPeek(out var next))
            {
                Register(next);
                newAssemblies.TryDequeue(out _);
            }
    }

    static void Register(Assembly assembly)
    {
        var stage = typeof(Tags).Assembly;
        if (assembly != stage && !assembly.GetReferencedAssemblies().Any(name => name.Name == stage.GetName().Name)) return;
        assemblies.GetOrAdd(assembly, static one =>
            one.GetTypes().Where(type => type is { IsAbstract: false, IsGenericTypeDefinition: false }).ToLookup(type => type.Name));
        found.Clear();
    }

    /// The types of this name that can be assigned to the wanted type. A namespace before the name tells apart types that share it.
    public static IReadOnlyList<Type> Find(string name, Type wanted)
    {
        RegisterNewAssemblies();
        return found.GetOrAdd((name, wanted), static key => Search(key.Name, key.Wanted));
    }

    static List<Type> Search(string name, Type wanted)
    {
        string simple = name[(name.LastIndexOf('.') + 1)..];
        var types = assemblies.Values.SelectMany(types => types[simple])
            .Where(type => type.IsAssignableTo(wanted) && (simple == name || type.FullName!.EndsWith(name, StringComparison.Ordinal))).ToList();
        // Nested types count only if no other type has the name.
        return types.Exists(type => !type.IsNested) ? types.FindAll(type => !type.IsNested) : types;
    }

    public static IEnumerable<Type> Components
    {
        get
        {
            RegisterNewAssemblies();
            return assemblies.Values.SelectMany(types => types).SelectMany(group => group).Where(type => type.IsAssignableTo(typeof(Component)));
        }
    }
}
