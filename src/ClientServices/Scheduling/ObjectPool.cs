using System.Collections.Concurrent;

namespace Kinloft.Client.Services.Utility;

/// Pool of reusable objects. Disposing of an acquired handle returns its object to the pool.
public sealed class ObjectPool<T>(int capacity) where T : class, new()
{
    readonly ConcurrentBag<T> pool = [];

    public static ObjectPool<T> Default { get; } = new(3);

    public int Count => pool.Count;

    public static bool IsResettable() => typeof(T).IsAssignableTo(typeof(IResettable));

    public Handle Acquire() => new(pool.TryTake(out var item) ? item : new(), this);

    public void Release(T item)
    {
        (item as IResettable)?.Reset();
        if (pool.Count < capacity) pool.Add(item);
    }

    public readonly struct Handle(T value, ObjectPool<T> owner) : IDisposable
    {
        public T Value { get; } = value;
        public void Dispose() => owner.Release(Value);
    }
}
