using System.Globalization;

namespace Kinloft.Common.Modules.ConfigEditor.Attributes;

/// <param name="bucketKey">The editor's setting that names the place for the files.</param>
public class FileUploadAttribute(string? bucketKey, string? subFolder, string? fileTypes, int maxSizeInMb)
    : AppSettingLookupAttribute("FileUpload", bucketKey, subFolder, fileTypes, LocalizedImageUploadAttribute.GetBytesAsHumanReadable(Math.Max(maxSizeInMb, 0)))
{
    public const string DefaultAppSettingsBucketKey = "S3.Buckets.KinloftTemp";
}

public class ImageUploadAttribute : AppSettingLookupAttribute
{
    public ImageUploadAttribute(string? bucketKey = null) : base("ImageUpload", bucketKey) { }
    public ImageUploadAttribute(string editorType, string bucketKey, string[] arguments) : base(editorType, bucketKey, arguments) { }

    /// Limits the size of the image in pixels. 0 means no limit.
    public ImageUploadAttribute(int minWidth, int minHeight, int maxWidth, int maxHeight)
        : base("ImageUpload", null, "", Limit(minWidth), Limit(minHeight), Limit(maxWidth), Limit(maxHeight)) { }

    static string Limit(int length) => length < 1 ? "" : length.ToString(CultureInfo.InvariantCulture);
}

/// One image for each language.
public class LocalizedImageUploadAttribute(int maxSizeInMb = LocalizedImageUploadAttribute.DefaultMaxSizeInMb)
    : ConfigEditorAttribute("LocalizedImageUpload", GetBytesAsHumanReadable(maxSizeInMb))
{
    const int DefaultMaxSizeInMb = 100;

    public static string GetBytesAsHumanReadable(int megabytes) => (megabytes * 1_000_000L).ToString(CultureInfo.InvariantCulture);
}
