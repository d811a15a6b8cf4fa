namespace Hollyrest;

/// Does what the back key does.
public class BackButton : Layout
{
    public void OnBackPressed() => InputManager.OnBackPressed();
}
