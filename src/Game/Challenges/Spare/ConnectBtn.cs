namespace Hollyrest;

/// Button for signing in.
public class ConnectBtn : Layout
{
    public readonly Label Connect = null!;

    public void OnPressedConnect() => Log.LogChannel("Connected");
}
