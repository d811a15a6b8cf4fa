namespace Stage;

public enum ShareResult { Unknown, Shared, NotShared }

/// Hands a text or a picture on to whatever program the player chooses.
public interface IShareSheet
{
    static IShareSheet Current { get; set; } = new DesktopShare();

    /// Completes when the player has finished sharing. Target names where the content went, if that is known.
    Task<(ShareResult Result, string Target)> Share(string text, Picture? picture = null);

    Task<(ShareResult Result, string Target)> ShareFile(string file);
}
