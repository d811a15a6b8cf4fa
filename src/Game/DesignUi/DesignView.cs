namespace Hollyrest;

/// The garden that is being designed, with an icon over each of its slots.
public class DesignView : Panel
{
    DesignData? design;

    /// By the slots' numbers; there may be more than this garden needs.
    public List<SpawnerIcon> Icons { get; } = [];
    public IconViewState ViewState { get; private set; }

    public Camera? ChallengeCamera => design?.SceneData.Camera;

    public override void SetData(object? data)
    {
        base.SetData(data);
        CheckData(data, ref design);
    }
}
