using Stage;

public class DesktopTests : StageTest
{
    readonly string folder = Directory.CreateTempSubdirectory("stage").FullName;

    public override void Dispose()
    {
        base.Dispose();
        TestFolder.Delete(folder);
    }

    [Fact]
    public void The_player_is_asked_once_for_each_permission()
    {
        Folders.Data = folder;
        var asked = new List<string>();
        var answers = new List<bool>();
        var phone = new Desktop { PromptForPermission = (permission, answer) => { asked.Add(permission); answer(permission == "contacts"); } };
        foreach (string permission in new[] { "contacts", "notifications", "contacts", "notifications" }) phone.RequestPermission(permission, answers.Add);
        Assert.Equal(["contacts", "notifications"], asked);
        Assert.Equal([true, false, true, false], answers);
        Assert.Equal((true, false, phone.DeviceId), (phone.IsPermitted("contacts"), phone.IsPermitted("notifications"), new Desktop().DeviceId));
    }
}
