using System.Collections;

namespace Hollyrest;

/// Plays the animation with which an item appears.
public abstract partial class SpawnerSubModule
{
    /// Lowest quality level with spawn animations. Slower devices skip them.
    const int MinQualityLevel = 3;

    /// Items whose animation is running. A second one at the same time would take the current size for the full size.
    static readonly HashSet<SceneObject> growing = [];

    protected IEnumerator PlaySpawnAnimation(SceneObject item)
    {
        if (Quality.Level < MinQualityLevel || SpawnerParent.IsFrozen || !growing.Add(item)) yield break;
        var holder = item.Get<StaticObjectsHolder>();
        var part = holder?.NonStaticObject ?? item;
        var (scale, rotation, position) = (part.LocalScale, part.LocalRotation, part.LocalPosition);
        holder?.Show(isMoving: true);
        try
        {
            yield return InitRenderers([.. part.AllBelow<MeshRenderer>(inactive: true)]);
            if (SpawnerParent.SpawnAnimation is not { } animation) yield break;
            EventManager.Invoke(DesignEvent.OnStartReflectionsUpdates);
            float direction = animation.RandomizeRotationDirection && Random.Shared.NextSingle() >= 0.5f ? -1 : 1;
            float scaleLerp = Random.Shared.NextSingle(), rotationLerp = Random.Shared.NextSingle();
            for (float time = 0; time < animation.Runtime; time += Loop.Delta)
            {
                if (!part.Exists() || SpawnerParent.SpawnAnimation is null) yield break;
                float t = time / animation.Runtime;
                part.LocalScale = animation.GetScale(t, scaleLerp);
                if (animation.EnableRotation) part.LocalRotation = rotation * Angles.ToRotation(direction * animation.GetRotation(t, rotationLerp));
                if (animation.EnableTransform) part.LocalPosition = position + animation.GetPosition(t);
                yield return null;
            }
        }
        finally
        {
            // Restores the full size, even after an interrupted animation.
            if (part.Exists()) (part.LocalScale, part.LocalRotation, part.LocalPosition) = (scale, rotation, position);
            holder?.Show(isMoving: false);
            growing.Remove(item);
        }
        EventManager.Invoke(DesignEvent.OnUpdateReflections);
        EventManager.Invoke(DesignEvent.OnSpawnerAnimationComplete, SpawnerParent);
    }

    /// Hides the item for two frames, to give the graphics card time for it.
    IEnumerator InitRenderers(List<MeshRenderer> renderers)
    {
        if (SpawnerParent.DisableShadowCasting) renderers.ForEach(static renderer => renderer.Shadows = ShadowCasting.Off);
        renderers.RemoveAll(static renderer => !renderer.Enabled);
        renderers.ForEach(static renderer => renderer.Enabled = false);
        try
        {
            yield return null;
            yield return null;
        }
        finally { renderers.ForEach(static renderer => renderer.Enabled = true); }
    }
}
