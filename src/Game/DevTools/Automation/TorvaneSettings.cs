using System.Diagnostics.CodeAnalysis;

namespace Aldervane.Torvane;

/// Settings of the automation agent, read from TorvaneSettings.xml.
public sealed class TorvaneSettings
{
    public const string VessockCodeChallengeMethod = "S256", VessockRedirectUri = "localhost";
    public const int VessockRedirectPort = 27832;

    static TorvaneSettings? cached;

    public static TorvaneSettings? Instance
    {
        get
        {
            if ((cached ??= Templates.Read<TorvaneSettings>(nameof(TorvaneSettings))) is null)
                Output.Error("Wendrel settings can't be loaded - an instance of the WendrelSettings asset should be in the build's Resources folder");
            return cached;
        }
    }

    public string ProjectCrandleApiKey { get; set; } = "<ENTER PROJECT CRANDLE API KEY>";
    public bool IsAValidCrandleApiKey() => Guid.TryParse(ProjectCrandleApiKey, out _);

    /// Login of testers: the address of the login service, the agent's client id there, and the page that the browser opens after a login.
    public string VessockUrl { get; set; } = "";
    /// <inheritdoc cref="VessockUrl"/>
    public string VessockClientId { get; set; } = "";
    /// <inheritdoc cref="VessockUrl"/>
    public string VessockSignInPage { get; set; } = "";

    /// Overrides the address of the automation service.
    [AllowNull]
    public string CustomTorvaneServicesApiRoot
    {
        get => field?.Trim() is { Length: > 0 } root ? root.WithSlash() : field?.Trim()!;
        set;
    } = "";

    public string WendrelBaseUrl
    {
        get => CustomTorvaneServicesApiRoot is { Length: > 0 } own ? own : AutomationConfigProvider.WendrelBaseUrl;
        set => AutomationConfigProvider.WendrelBaseUrl = value;
    }

    public string ProductName { get => field is { Length: > 0 } ? field : Product.Name; set; } = "";

    public int Interactable3dLayers { get; set; }
    public bool AutoNotifyInteractions { get; set; }
    public float MinSecondsBetweenActions { get; set; } = 0.85f;
    public string InteractionsCameraName { get; set; } = "";
    public bool AutoRecordInputFields { get; set; }
    public bool ClickOnObjectsSendingEventsDirectly { get; set; }
    public bool ShowAdvancedSettings { get; set; }

    /// Tests always run at the game's own speed.
    public float SpeedMultiplier { get => 1; set { } }
}

static class Addresses
{
    public static string WithSlash(this string address) => address.EndsWith('/') ? address : address + "/";
}
