namespace Aldervane;

/// What a package is called, and its place in the start: smaller priorities go first. Packages of the same short name are the same.
public sealed record AldervaneSdkPackage(int Priority, string Bundle, string ShortName, string Version)
{
    public bool Equals(AldervaneSdkPackage? other) => other?.ShortName == ShortName;
    public override int GetHashCode() => ShortName.GetHashCode();
    public override string ToString() => ShortName;
}
