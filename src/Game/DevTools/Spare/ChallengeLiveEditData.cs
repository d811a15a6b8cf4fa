namespace Hollyrest;

/// Marks a model of a garden with the template that it was made from. Of several marks for one template, one is enough.
public class ChallengeLiveEditData : Component
{
    public string TemplateId { get; set; } = "";

    public override void OnStart()
    {
        if (Object.Above<SceneData>()?.Object.AllBelow<ChallengeLiveEditData>().Any(other => other != this && other.TemplateId == TemplateId) == true)
            Destroy();
    }
}
