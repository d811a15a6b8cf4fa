namespace Hollyrest;

/// Each carries the full code of the player's language.
public enum LanguageEvents
{
    OnDeviceLangFirstDetected,
    OnDeviceLangChanged,
    /// Also when the player chooses the same one again.
    OnUserLangChanged,
}
