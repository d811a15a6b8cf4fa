using Kinloft.Client.Services;
using Kinloft.Common;
using Kinloft.Common.Infrastructure.Serialization;
using Stage;
using Verrow.Client.Serializers;

/// Base class for tests on an empty device, with no services but the serializer and storage.
public abstract class ServicesTest : StageTest
{
    readonly string device = Path.Combine(Path.GetTempPath(), Path.GetRandomFileName());

    protected ServicesTest()
    {
        Folders.Data = Path.Combine(device, "data");
        Folders.Cache = Path.Combine(device, "cache");
        Start();
    }

    /// Closes the game and starts it again: only files remain.
    protected void Restart()
    {
        Stop();
        Start();
    }

    protected virtual void Start()
    {
        CommonServiceFactory.Register<ISerializer>(new ProtobufSerializer(Serializers.Model));
        KinloftServices.CoroutineRunner = new SceneObject("Services").Add<Runner>();
        LocalStorage.Initialize();
    }

    protected virtual void Stop()
    {
        LocalStorage.ShutDown(null);
        KinloftServices.CoroutineRunner = null;
        DomainEvents.ShutDown();
        DiskBasedCache.ShutDown();
        CommonServiceFactoryRegistry.ShutDownAll();
    }

    protected static void UntilWritten()
    {
        Frames(2);
        Assert.True(SpinWait.SpinUntil(() => !LocalStorage.IsWriting, TimeSpan.FromMinutes(1)));
        Frames(2);
    }

    public override void Dispose()
    {
        Stop();
        KinloftServices.IsFilePersistenceEnabled = true;
        KinloftServices.FilePersistenceMaximumBytesSize = -1;
        TestFolder.Delete(device);
        base.Dispose();
    }

    protected sealed class Runner : Component;
}
