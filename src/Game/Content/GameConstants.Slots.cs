namespace Hollyrest;

public static partial class GameConstants
{
    public static partial class Anim
    {
        /// Animation curves of the icons over a garden's slots.
        public static AnimCurves Curves => Templates.Read<AnimCurves>("AnimCurves") ?? new();
        /// Animation durations of the icons over a garden's slots.
        public static AnimCurveDurations Durations => Templates.Read<AnimCurveDurations>("AnimCurveDurations") ?? new();

        /// Seconds from one icon to the next.
        public const float BubbleEntryWaitTime = 0.1f, BubbleShowHideWaitTime = 0.05f;

        /// Seconds that a warning stays.
        public const float WarningDisplayTime = 2;
    }

    public static SpawnerMaterials SpawnerGradients => Templates.Read<SpawnerMaterials>("SpawnerMaterials") ?? new();
}
