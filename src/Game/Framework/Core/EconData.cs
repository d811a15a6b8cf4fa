namespace Hollyrest;

/// The content files that the server announces. Two lists are equal when they name the same paths in the same order.
public sealed class EconData : IEquatable<EconData>
{
    public List<FileData> EconFiles { get; set => field = value ?? []; } = [];

    public bool Equals(EconData? other) =>
        other is not null && EconFiles.Select(static file => file.Path).SequenceEqual(other.EconFiles.Select(static file => file.Path));

    public override bool Equals(object? other) => Equals(other as EconData);
    public override int GetHashCode() => EconFiles.Count;

    public static bool operator ==(EconData? one, EconData? other) => one is null ? other is null : one.Equals(other);
    public static bool operator !=(EconData? one, EconData? other) => !(one == other);

    public sealed class FileData
    {
        public string Name { get; set; } = "";

        /// Path relative to BasePath; identifies the file.
        public string Path { get; set; } = "";
        public string BasePath { get; set; } = "";

        /// Name of the importer that processes the file.
        public string Import { get; set; } = "";
        public bool Imported { get; set; }
        public string Version { get; set; } = "";
        public string DateLoaded { get; set; } = "";

        public string LocalPath { get; set; } = "";

        public override string ToString() => JSONUtils.ToJsonString(this);
    }
}
