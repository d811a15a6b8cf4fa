using System.Collections.Concurrent;
using System.Reflection;

namespace Stage;

/// The types that markup can name: all those of Stage and of every assembly that builds on it.
static class Tags
{
    static readonly ConcurrentDictionary<Assembly, ILookup<string, Type>> assemblies = [];
    static readonly ConcurrentDictionary<(string Name, Type Wanted), IReadOnlyList<Type>> found = [];

    /// Loaded, and not looked at yet.
    static readonly ConcurrentQueue<Assembly> arrived = [];

    static Tags()
    {
        // Whoever loads an assembly may hold what this class needs to get ready: he only leaves it here, and waits for nothing.
        var queue = arrived;
        AppDomain.CurrentDomain.AssemblyLoad += (_, loaded) => queue.Enqueue(loaded.LoadedAssembly);
        foreach (var assembly in AppDomain.CurrentDomain.GetAssemblies()) queue.Enqueue(assembly);
    }

    static void LookAtArrivals()
    {
        if (arrived.IsEmpty) return;
        lock (arrived)
            while (arrived.TryPeek(out var next))
            {
                Register(next);
                arrived.TryDequeue(out _);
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

    /// The types of this name that can stand for the wanted one. Where two share a name, the namespace before it tells them apart.
    public static IReadOnlyList<Type> Find(string name, Type wanted)
    {
        LookAtArrivals();
        return found.GetOrAdd((name, wanted), static key => Search(key.Name, key.Wanted));
    }

    static List<Type> Search(string name, Type wanted)
    {
        string simple = name[(name.LastIndexOf('.') + 1)..];
        var types = assemblies.Values.SelectMany(types => types[simple])
            .Where(type => type.IsAssignableTo(wanted) && (simple == name || type.FullName!.EndsWith(name, StringComparison.Ordinal))).ToList();
        // A type within another is meant only where no other has the name.
        return types.Exists(type => !type.IsNested) ? types.FindAll(type => !type.IsNested) : types;
    }

    public static IEnumerable<Type> Components
    {
        get
        {
            LookAtArrivals();
            return assemblies.Values.SelectMany(types => types).SelectMany(group => group).Where(type => type.IsAssignableTo(typeof(Component)));
        }
    }
}
