using Hollyrest;
using Hollyrest.Backend.Gardens;

public class SharedThingTests : PlayingTest
{
    [Fact]
    public void What_gardens_share_is_there_by_the_name_under_which_they_ask_for_it()
    {
        var shared = Complete(Engine.Get<CommonResourcesManager>()!.GetCommonResources());
        Assert.Contains(Garden.SharedCanName, shared.Keys);
    }
}
