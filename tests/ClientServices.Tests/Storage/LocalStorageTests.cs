using System.Text;
using Kinloft.Client.Services;
using Kinloft.Common;

public class LocalStorageTests : ServicesTest
{
    static string GardenPath => Path.Combine(IOUtility.PersistentDataPath, "garden.dat");

    [Fact]
    public void A_record_is_there_at_once_and_after_a_restart()
    {
        LocalStorage.SaveObjectAsync(GardenPath, new UserDto { Name = "Ivy" }, serializeInMainThread: true);
        Assert.Equal("Ivy", LocalStorage.GetObject<UserDto>(GardenPath)?.Name);

        Restart();

        Assert.Equal("Ivy", LocalStorage.GetObject<UserDto>(GardenPath)?.Name);
        Assert.DoesNotContain("Ivy", File.ReadAllText(GardenPath));
    }

    [Fact]
    public void Saving_ends_on_the_main_thread_with_the_record_on_the_disk()
    {
        UserDto? read = null;
        LocalStorage.SaveObjectAsync(GardenPath, new UserDto { Name = "Ivy" }, () =>
        {
            Assert.True(Stage.MainThread.IsCurrent);
            Assert.True(File.Exists(GardenPath));
            LocalStorage.GetObjectAsync<UserDto>(GardenPath, found => read = found);
        });
        Assert.Null(read);

        while (read is null) Frames(1);
        Assert.Equal("Ivy", read.Name);
    }

    [Fact]
    public void A_deleted_file_does_not_come_back_with_the_save_that_was_under_way()
    {
        for (int i = 0; i < 20; i++)
        {
            LocalStorage.SaveObjectAsync(GardenPath, new UserDto { Name = "Ivy" });
            if (i % 2 == 0) Frames(1);
            LocalStorage.DeleteObject(GardenPath);
        }
        UntilWritten();

        Assert.Null(LocalStorage.GetObject<UserDto>(GardenPath));
        Assert.False(File.Exists(GardenPath));

        LocalStorage.SaveDataAsync(GardenPath, null);
        LocalStorage.SaveDataAsync(GardenPath, [1]);
        UntilWritten();
        Assert.True(File.Exists(GardenPath));
    }

    [Fact]
    public void A_damaged_file_counts_as_absent_and_is_logged()
    {
        File.WriteAllText(GardenPath, "no record at all");

        Assert.Null(LocalStorage.GetObject<UserDto>(GardenPath));
        Assert.Contains("Failed to get object for filePath " + GardenPath, Assert.Single(TakeErrors()));
    }

    [Fact]
    public void A_failed_save_leaves_the_old_file()
    {
        LocalStorage.SaveObjectAsync(GardenPath, new UserDto { Name = "Ivy" });
        UntilWritten();
        LocalStorage.SaveObjectAsync(GardenPath, new object());
        UntilWritten();

        Assert.Equal("Ivy", LocalStorage.GetObject<UserDto>(GardenPath)?.Name);
        Assert.Contains("Error writing System.Object to LocalStorage", Assert.Single(TakeErrors()));
    }

    [Fact]
    public void Files_beyond_the_limit_are_neither_written_nor_read()
    {
        KinloftServices.FilePersistenceMaximumBytesSize = 100;
        bool? written = null;
        LocalStorage.SaveDataAsync(GardenPath, new byte[100], result => written = result);
        UntilWritten();
        Assert.True(written);

        LocalStorage.SaveDataAsync(GardenPath, new byte[150], result => written = result);
        Assert.False(written);
        Assert.False(File.Exists(GardenPath));

        File.WriteAllBytes(GardenPath, new byte[150]);
        LocalStorage.GetData(GardenPath, Assert.Null);
        Assert.False(File.Exists(GardenPath));
        Assert.Equal(2, TakeErrors().Count(error => error == "Found too big object in cache: garden.dat with size: 150 bytes"));
    }

    [Fact]
    public void Without_files_nothing_is_kept()
    {
        KinloftServices.IsFilePersistenceEnabled = false;
        bool saved = false;
        LocalStorage.SaveObjectAsync(GardenPath, new UserDto(), () => saved = true);

        Assert.True(saved);
        Assert.Null(LocalStorage.GetObject<UserDto>(GardenPath));
        Assert.Empty(Directory.GetFiles(IOUtility.PersistentDataPath));
    }

    [Fact]
    public void A_part_of_a_file_is_read_from_its_place()
    {
        byte[] bytes = Encoding.UTF8.GetBytes("rose tulip");
        LocalStorage.SaveDataAsync(GardenPath, bytes);
        UntilWritten();

        Assert.Equal("tulip\0\0", Encoding.UTF8.GetString(LocalStorage.GetDataOffset(GardenPath, 5, 7)));
        Assert.Equal("rose tulip", Encoding.UTF8.GetString(bytes));
    }

    [Theory]
    [InlineData("live", "live")]
    [InlineData(" a/b%c ", "a%2Fb%25c")]
    [InlineData("0123456789012345678901234567890123456789", "01234567890123456789012345678901")]
    [InlineData("", "")]
    public void Each_environment_has_a_folder_of_its_own(string environment, string folder)
    {
        IOUtility.Environment = new(environment, null);
        try
        {
            Assert.Equal(Path.Combine(Stage.Folders.Data, folder), IOUtility.PersistentDataPath);
            Assert.True(Directory.Exists(IOUtility.PersistentDataPath));
        }
        finally
        {
            IOUtility.Environment = null;
        }
    }

    [Fact]
    public void An_address_has_a_folder_that_its_name_cannot_leave()
    {
        string folder = IOUtility.DirectoryPathForUrl("https://garden.org/../..", useTemporaryStorage: false, "pictures");
        Assert.Equal(Path.Combine(IOUtility.PersistentDataPath, "pictures"), Path.GetDirectoryName(folder));
        Assert.Matches("^[0-9a-f]{32}$", Path.GetFileName(folder));
    }
}
