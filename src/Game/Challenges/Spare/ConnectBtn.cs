namespace Hollyrest;

/// Stands where somebody could sign in.
public class ConnectBtn : Layout
{
    public readonly Label Connect = null!;

    public void OnPressedConnect() => Log.LogChannel("Connected");
}
