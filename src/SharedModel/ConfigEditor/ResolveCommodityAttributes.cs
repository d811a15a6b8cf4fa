namespace Kinloft.Common.Runtime.Modules.ProxyCommodities;

// Proxy commodities stand for other commodities, which the server puts in their place. These attributes mark a key and a quantity that belong together by their
// group.

[AttributeUsage(AttributeTargets.Property)]
public sealed class ResolveCommodityKeyAttribute(byte group) : Attribute
{
    public byte Group => group;
}

[AttributeUsage(AttributeTargets.Property)]
public sealed class ResolveCommodityQuantityAttribute(byte group) : Attribute
{
    public byte Group => group;
}
