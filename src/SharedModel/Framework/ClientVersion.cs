using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using ProtoBuf;

namespace Kinloft.Common;

/// A version as three numbers, read from a dotted text; parts after the third are ignored.
[ProtoContract]
public class ClientVersion : IComparable<ClientVersion>, IEquatable<ClientVersion>
{
    public static readonly ClientVersion MinValue = new();

    public ClientVersion() { }

    public ClientVersion(string? versionString) => SetVersionString(versionString);

    public ClientVersion(int major, int minor, int revision = 0)
    {
        MajorVersion = major;
        MinorVersion = minor;
        Revision = revision;
    }

    [ProtoMember(1)] public int MajorVersion { get; set; }
    [ProtoMember(2)] public int MinorVersion { get; set; }
    [ProtoMember(3)] public int Revision { get; set; }

    /// 12 for 1.2.x, and 35 for 2.15.x.
    public int VersionNumber => MajorVersion * 10 + MinorVersion;

    public string VersionString
    {
        get => FormattableString.Invariant($"{MajorVersion}.{MinorVersion}.{Revision}");
        set => SetVersionString(value);
    }

    public static ClientVersion From(string? versionString) => new(versionString);

    public static ClientVersion? TryCreateAndReturn(string? versionString) =>
        TryCreate(versionString, out var version) ? version : null;

    public static bool TryCreate(string? versionString, [NotNullWhen(true)] out ClientVersion? version)
    {
        version = null;
        if (string.IsNullOrEmpty(versionString)) return false;

        var numbers = new int[3];
        foreach (var (index, part) in versionString.Split('.').Take(numbers.Length).Index())
            if (!int.TryParse(part, CultureInfo.InvariantCulture, out numbers[index])) return false;

        version = new ClientVersion(numbers[0], numbers[1], numbers[2]);
        return true;
    }

    /// An empty string changes nothing, and missing parts keep their values. A part that isn't a number throws, after the parts before it have been set.
    public void SetVersionString(string? versionString)
    {
        if (string.IsNullOrEmpty(versionString)) return;

        var parts = versionString.Split('.');
        MajorVersion = Number(parts[0]);
        if (parts.Length > 1) MinorVersion = Number(parts[1]);
        if (parts.Length > 2) Revision = Number(parts[2]);

        static int Number(string part) => int.Parse(part, CultureInfo.InvariantCulture);
    }

    public int CompareTo(ClientVersion? other) => Numbers.CompareTo(other!.Numbers);

    public bool Equals(ClientVersion? other) => other is not null && Numbers == other.Numbers;
    public override bool Equals(object? obj) => Equals(obj as ClientVersion);
    public override int GetHashCode() => unchecked(((MajorVersion * 397 ^ MinorVersion) * 397) ^ Revision);
    public override string ToString() => VersionString;

    public static bool operator ==(ClientVersion? left, ClientVersion? right) => left?.Equals(right) ?? right is null;
    public static bool operator !=(ClientVersion? left, ClientVersion? right) => !(left == right);
    public static bool operator >(ClientVersion left, ClientVersion right) => left.CompareTo(right) > 0;
    public static bool operator <(ClientVersion left, ClientVersion right) => left.CompareTo(right) < 0;
    public static bool operator >=(ClientVersion left, ClientVersion right) => left.CompareTo(right) >= 0;
    public static bool operator <=(ClientVersion left, ClientVersion right) => left.CompareTo(right) <= 0;

    (int Major, int Minor, int Revision) Numbers => (MajorVersion, MinorVersion, Revision);
}
