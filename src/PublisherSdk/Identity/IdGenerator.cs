namespace Aldervane;

public interface IIdGenerator
{
    /// A new random id of 32 hexadecimal digits.
    string GetUniqueId();
}

public sealed class IdGenerator : IIdGenerator
{
    public string GetUniqueId() => Guid.NewGuid().ToString("N");
}
