namespace Stage;

public enum ShareResult { Unknown, Shared, NotShared }

/// Hands a text or a picture on to whatever program the player chooses.
public interface IShareSheet
{
    static IShareSheet Current { get; set; } = new DesktopShare();

    /// Ends when the player is done with it, and tells where he has put it, as far as that is known.
    Task<(ShareResult Result, string Target)> Share(string text, Picture? picture = null);

    /// The same with a file, such as a video.
    Task<(ShareResult Result, string Target)> ShareFile(string file);
}
