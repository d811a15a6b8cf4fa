using Hollyrest;
using Kinloft.Client.Services;
using Kinloft.Common;
using HttpMethod = Kinloft.Common.HttpMethod;
using LocalStorage = Hollyrest.LocalStorage;

public class RemoteStorageTests : PlayingTest
{
    static Dictionary<string, string>? OnServer(string tag) => Answer(RemoteStorage.GetServerFlags(tag));

    /// Deletes the local copies of the flags, as if the player had changed to another device.
    static void ForgetFlags()
    {
        LocalStorage.DeleteUserFile("gifting_client");
        LocalStorage.DeleteUserFile("nuf_persistentkeys");
        LocalStorage.Flags = [];
    }

    [Fact]
    public void Flags_follow_the_player_to_another_device()
    {
        var flags = new ReadWriteServerData("gifting_client");
        flags.SaveFlag("seen", true);
        flags.SaveFlag("count", 42);
        flags.SaveFlag("name", "rose");
        NUFManager.SaveFlag("hasVotedOnce", true);
        Until(() => !flags.IsSyncing);
        Until(static () => OnServer("nuf")?.ContainsKey("hasVotedOnce") == true);
        Assert.Equal(new() { ["seen"] = "True", ["count"] = "42", ["name"] = "rose" }, OnServer("gifting_client"));

        ForgetFlags();
        Assert.False(flags.GetFlag("seen", false));
        Assert.True(Answer(RemoteStorage.SyncAllFlags()));
        Assert.Equal((true, 42, "rose", true),
            (flags.GetFlag("seen", false), flags.GetFlag("count", 0), flags.GetFlag("name", ""), NUFManager.GetFlag("hasVotedOnce", false)));
    }

    /// Unsent flags are sent first at the next start. Otherwise the server's older value would replace them.
    [Fact]
    public void What_could_not_be_sent_is_made_up_for_at_the_next_start()
    {
        var flags = new ReadWriteServerData("gifting_client");
        flags.SaveFlag("spins", 1);
        Until(() => !flags.IsSyncing);

        Server.Controls.MaintenanceMessage = "closed";
        flags.SaveFlag("spins", 2);
        Until(() => !flags.IsSyncing);
        Assert.True(flags.IsDirty);

        Server.Controls.MaintenanceMessage = null;
        End();
        Begin();
        Assert.Equal((2, "2"), (flags.GetFlag("spins", 0), OnServer("gifting_client")!["spins"]));
        TakeErrors();
    }

    [Fact]
    public void What_cannot_be_sent_at_the_next_start_either_stays_as_it_is()
    {
        using var line = BeginOnBadLine();
        var flags = new ReadWriteServerData("gifting_client");
        flags.SaveFlag("spins", 1);
        Until(() => !flags.IsSyncing);
        line.IsDown = true;
        flags.SaveFlag("spins", 2);
        Until(() => !flags.IsSyncing);

        NetworkService.NetworkRequestStarted += Recover;
        Assert.True(Answer(RemoteStorage.SyncAllFlags()));
        NetworkService.NetworkRequestStarted -= Recover;
        Assert.Equal((2, "1"), (flags.GetFlag("spins", 0), OnServer("gifting_client")!["spins"]));
        TakeErrors();

        // The connection is back for the first GET request, so that writing fails and reading works.
        void Recover(NetworkRequestStartedEventArgs call) => line.IsDown &= call.Request.Method != HttpMethod.Get;
    }

    /// The server has lost data, including gardens and letters that these tutorial flags refer to.
    [Fact]
    public void After_a_loss_the_tutorial_remembers_only_what_the_server_does()
    {
        using var line = BeginOnBadLine();
        NUFManager.SaveFlag("hasVotedOnce", true);
        Until(static () => OnServer("nuf")?.ContainsKey("hasVotedOnce") == true);
        Server.Controls.MaintenanceMessage = "closed";
        NUFManager.SaveFlag("NUF2_Completed", true);
        RemoteStorage.HasServerLostData = true;
        Server.Controls.MaintenanceMessage = null;
        // A flag that is saved without a connection in the meantime is sent later.
        line.IsDown = true;
        NUFManager.SaveFlag("hasSeenItemSet", true);
        Until(() => TakeErrors().Exists(static error => error.Contains("verrow-user/flag")));
        line.IsDown = false;
        Until(static () => OnServer("nuf")!.ContainsKey("hasSeenItemSet"));
        End();
        Begin();
        Assert.Equal((true, false, true),
            (NUFManager.GetFlag("hasVotedOnce", false), NUFManager.GetFlag("NUF2_Completed", false), NUFManager.GetFlag("hasSeenItemSet", false)));
        Assert.False(OnServer("nuf")!.ContainsKey("NUF2_Completed"));
        Assert.False(RemoteStorage.HasServerLostData);
        TakeErrors();
    }

    /// A full disk, for example, has space again once old files were deleted, possibly before the error is handled.
    [Fact]
    public void What_the_disk_has_refused_for_a_moment_is_kept_here_and_on_the_server()
    {
        var flags = new ReadWriteServerData("gifting_client");
        flags.SaveFlag("spins", 1);
        Until(() => !flags.IsSyncing);

        string file = Path.Combine(LocalStorage.UserPath, flags.Filename), aside = $"{file} aside";
        File.Move(file, aside);
        Directory.CreateDirectory(file);
        flags.SaveFlag("spins", 2);
        Directory.Delete(file);
        File.Move(aside, file);
        Until(() => File.ReadAllText(file).Contains('2'));

        End();
        Assert.Contains("2", File.ReadAllText(file));
        Begin();
        Assert.Equal((2, "2"), (flags.GetFlag("spins", 0), OnServer("gifting_client")!["spins"]));
        Assert.Single(TakeErrors());
    }

    [Fact]
    public void What_the_server_owns_stays_on_the_device()
    {
        Answer(RemoteStorage.SetFlag("gifting", "wheel", "3"));
        var flags = new ReadOnlyServerData("gifting");
        flags.SaveFlag("wheel", 5);
        flags.SaveFlag("own", 1);
        Assert.True(Answer(RemoteStorage.PullFlags(flags)));
        Assert.Equal((3, 1, 1), (flags.GetFlag("wheel", 0), flags.GetFlag("own", 0), OnServer("gifting")!.Count));
        Assert.True(Answer(RemoteStorage.PullFlags(new SaveData("coop"))));
        Assert.Equal(7, Answer(RemoteStorage.GetSingleFlag("gifting", "missing", 7)));
    }
}
