using Stage;

public class ResourcesTests : StageTest
{
    [Fact]
    public void Every_template_loads_and_wakes_without_an_error()
    {
        var canvas = Canvas.Create();
        foreach (var (path, template) in Templates.LoadAll())
        {
            Assert.True(template is not null, path);
            template.Copy(canvas.Object).DestroyNow();
        }
    }
}
