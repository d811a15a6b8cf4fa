using Hollyrest;
using Stage;

public class SingleInstanceTests : StageTest
{
    readonly string folder = Directory.CreateTempSubdirectory().FullName;

    [Fact]
    public void A_second_game_on_the_same_folder_hands_its_link_to_the_first()
    {
        Folders.Data = folder;
        var opened = new List<string>();
        Links.Opened += opened.Add;

        using (var first = SingleInstance.Begin(null))
        {
            Assert.Null(SingleInstance.Begin("hollyrest://hollyrestapp/StorePopup"));
            StepUntil(() => opened.Count > 0);
        }

        Assert.Equal(["hollyrest://hollyrestapp/StorePopup"], opened);
        using var next = SingleInstance.Begin(null);
        Assert.NotNull(next);
    }

    [Fact]
    public void A_game_that_is_started_while_the_last_one_ends_waits_for_it()
    {
        Folders.Data = folder;
        string call = Path.Combine(folder, "call");
        Task<SingleInstance?> starting;
        using (var ending = SingleInstance.Begin(null)!)
        {
            ending.StopListening();
            starting = Task.Run(static () => SingleInstance.Begin("hollyrest://hollyrestapp/StorePopup"));
            Assert.True(SpinWait.SpinUntil(() => File.Exists(call), TimeSpan.FromMinutes(3)));
        }
        using var next = Complete(starting);
        Assert.NotNull(next);
        Assert.False(File.Exists(call), "the link would open twice");
    }

    public override void Dispose()
    {
        base.Dispose();
        TestFolder.Delete(folder);
    }
}
