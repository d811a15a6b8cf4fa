using System.Collections;

namespace Hollyrest;

static class ScaleSteps
{
    /// Scales an object along a curve, frame by frame, and leaves it at the end scale whatever the curve ends with.
    public static IEnumerator Follow(SceneObject item, Curve scale, float seconds, float end)
    {
        float time = 0;
        do
        {
            time += Loop.Delta / seconds;
            item.LocalScale = new(scale.At(time));
            yield return null;
        }
        while (time < 1);
        item.LocalScale = new(end);
    }
}
