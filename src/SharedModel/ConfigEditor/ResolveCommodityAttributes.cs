namespace Kinloft.Common.Runtime.Modules.ProxyCommodities;

// A key and a quantity of the same group may name a commodity that stands for others; the server puts those in their place.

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
