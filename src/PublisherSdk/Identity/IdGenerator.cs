namespace Aldervane;

public interface IIdGenerator
{
    /// 32 hexadecimal digits that nobody else has.
    string GetUniqueId();
}

public sealed class IdGenerator : IIdGenerator
{
    public string GetUniqueId() => Guid.NewGuid().ToString("N");
}
