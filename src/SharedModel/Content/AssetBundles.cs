namespace Kinloft.Common.Modules.AssetBundle
{
    /// Content of an asset bundle, as input for the build tools.
    public abstract class AssetBundleConstruct
    {
        public string? AssetBundleName;

        public Dictionary<string, object?>? Metadata { get; set; }
    }

    public class AssetBundleConstructImagePack : AssetBundleConstruct
    {
        public List<AssetBundleImageResource> ImageResources { get; set; } = [];
    }

    public class AssetBundleImageResource
    {
        public string? Name { get; set; }
        public string? Url { get; set; }
        public string? AtlasTag { get; set; }
    }

    public class InAppMessagingAssetBundleConstruct : AssetBundleConstruct
    {
        public List<InAppMessagingAsset> Assets { get; set; } = [];
    }

    public class InAppMessagingAsset
    {
        public string? Key { get; set; }
        public string? Url { get; set; }
    }

    /// Keys in the metadata of a bundle.
    public class AbesKeys
    {
        public const string GitBranchKey = "BRANCH";
    }
}

namespace Kinloft.Common
{
    public class MarqueeAssetBundleConstruct : Modules.AssetBundle.AssetBundleConstruct
    {
        public string? ImageUrl;
        public string? IconUrl;
    }
}
