using System.Numerics;
using Stage;

/// Plays whole gestures, as a player's finger would make them.
static class Finger
{
    public static void Tap(Component on) => Tap(on.Object);
    public static void Tap(SceneObject on) => Tap(Middle(on));

    public static void Tap(Vector2 at)
    {
        Pointers.Press(0, at);
        Loop.Step();
        Pointers.Release(0, at);
        Loop.Step();
    }

    /// Moves in even steps, a frame each, and lifts at the end.
    public static void Drag(Vector2 from, Vector2 to, int frames = 10, int finger = 0)
    {
        Hold(from, to, frames, finger);
        Pointers.Release(finger, to);
        Loop.Step();
    }

    /// Drags without lifting the finger at the end.
    public static void Hold(Vector2 from, Vector2 to, int frames = 10, int finger = 0)
    {
        Pointers.Press(finger, from);
        Loop.Step();
        for (int i = 1; i <= frames; i++)
        {
            Pointers.Move(finger, Vector2.Lerp(from, to, i / (float)frames));
            Loop.Step();
        }
    }

    public static Vector2 Middle(SceneObject of) => of.Rectangle!.WorldArea.Center;
}
