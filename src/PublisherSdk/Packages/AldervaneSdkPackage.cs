namespace Aldervane;

/// Identity and start priority of a package: smaller priorities start first. Packages with the same short name are equal.
public sealed record AldervaneSdkPackage(int Priority, string Bundle, string ShortName, string Version)
{
    public bool Equals(AldervaneSdkPackage? other) => other?.ShortName == ShortName;
    public override int GetHashCode() => ShortName.GetHashCode();
    public override string ToString() => ShortName;
}
