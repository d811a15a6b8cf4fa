using System.Collections.Concurrent;
using Stage;

namespace Kinloft.Client.Services;

/// Keeps records and bytes in scrambled files. Writing happens in the background, one file after the other; callbacks come on the main thread.
/// What can't be read counts as absent and is logged.
public static class LocalStorage
{
    static readonly ILogger logger = LogManager.Instance.GetLogger(null);

    /// What was handed over and isn't on the disk yet: reading finds it here, and deleting takes it back.
    static readonly ConcurrentDictionary<string, Lazy<byte[]>> unsaved = new();

    /// Held while a file is written or deleted.
    static readonly Lock fileLock = new();

    static BackgroundWork? backgroundWork;

    /// A game that is simply closed ends without <see cref="ShutDown"/>, and takes its threads with it.
    static LocalStorage() => AppDomain.CurrentDomain.ProcessExit += static (_, _) => WriteUnsaved();

    public static bool IsWriting => !unsaved.IsEmpty;

    static ISerializer Serializer => CommonServiceFactory.GetService<ISerializer>();

    public static void Initialize() => backgroundWork = KinloftServices.CoroutineRunner!.Add<BackgroundWork>();

    /// Without serializeInMainThread, the record is put into bytes later, in the background: leave it as it is until the callback.
    public static void SaveObjectAsync(string filePath, object obj, Action? callback = null, bool serializeInMainThread = false)
    {
        if (!KinloftServices.IsFilePersistenceEnabled)
        {
            callback?.Invoke();
            return;
        }

        var content = serializeInMainThread ? new Lazy<byte[]>(Serializer.Serialize(obj)) : new(() => Serializer.Serialize(obj));
        Save(filePath, content, $"Error writing {obj.GetType()} to LocalStorage with Serializer {Serializer} at {filePath}: ", _ => callback?.Invoke());
    }

    /// No bytes delete the file, and count as not written.
    public static void SaveDataAsync(string filePath, byte[]? bytes, Action<bool>? writeCompletedSuccessfully = null)
    {
        if (!KinloftServices.IsFilePersistenceEnabled)
        {
            writeCompletedSuccessfully?.Invoke(false);
            return;
        }

        ArgumentException.ThrowIfNullOrEmpty(filePath);
        if (bytes is null)
        {
            // Not later, when it would take what is saved next.
            DeleteObject(filePath);
            InBackground(static () => { }, () => writeCompletedSuccessfully?.Invoke(false));
        }
        else if (IsFileSizeOutOfBounds(filePath, bytes.Length)) writeCompletedSuccessfully?.Invoke(false);
        else Save(filePath, new(bytes), $"Error writing bytes to LocalStorage at {filePath}: ", written => writeCompletedSuccessfully?.Invoke(written));
    }

    public static void DeleteObject(string filePath)
    {
        if (!KinloftServices.IsFilePersistenceEnabled) return;

        ArgumentException.ThrowIfNullOrEmpty(filePath);
        lock (fileLock)
        {
            unsaved.TryRemove(filePath, out _);
            try
            {
                if (File.Exists(filePath)) File.Delete(filePath);
            }
            catch (Exception exception)
            {
                logger.Error($"Failed to delete object at filePath {filePath}", exception);
            }
        }
    }

    public static T? GetObject<T>(string filePath) where T : class =>
        Read(filePath, () => Content(filePath) is { } bytes ? Serializer.Deserialize<T>(bytes) : null);

    public static void GetObjectAsync<T>(string filePath, Action<T?> callback) where T : class => ReadInBackground(() => GetObject<T>(filePath), callback);

    public static void GetData(string filePath, Action<byte[]?> callback) => callback(Read(filePath, () => Content(filePath)));

    public static void GetDataAsync(string filePath, Action<byte[]?> callback) => ReadInBackground(() => Read(filePath, () => Content(filePath)), callback);

    /// For files that others have written and that aren't scrambled.
    public static void GetUnobfuscatedData(string filePath, Action<byte[]?> callback) => callback(Read(filePath, () => FileBytes(filePath)));

    /// <inheritdoc cref="GetUnobfuscatedData"/>
    public static void GetUnobfuscatedDataAsync(string filePath, Action<byte[]?> callback) =>
        ReadInBackground(() => Read(filePath, () => FileBytes(filePath)), callback);

    /// Always gives so many bytes: those beyond the end are zero.
    public static byte[] GetDataOffset(string filePath, int offset, int count)
    {
        byte[] bytes = new byte[count];
        if (!File.Exists(filePath) || IsFileSizeOutOfBounds(filePath, 0)) return bytes;

        using var file = ObfuscatedFileStream.Read(filePath);
        file.Position = offset;
        file.ReadAtLeast(bytes, count, throwOnEndOfStream: false);
        return bytes;
    }

    /// Deletes the file when it is too large or would become so. A size of 0 means that of the file there is.
    public static bool IsFileSizeOutOfBounds(string filePath, long fileSize)
    {
        long maximum = KinloftServices.FilePersistenceMaximumBytesSize;
        if (maximum <= 0) return false;
        if (fileSize == 0 && File.Exists(filePath)) fileSize = new FileInfo(filePath).Length;
        if (fileSize <= maximum) return false;

        logger.Error("Found too big object in cache: {0} with size: {1} bytes", Path.GetFileName(filePath), fileSize);
        DeleteObject(filePath);
        return true;
    }

    /// Everything that was handed over is on the disk when this has completed.
    public static void ShutDown(Action? onComplete)
    {
        var worker = backgroundWork;
        backgroundWork = null;
        worker.OrNull()?.ShutDown();
        WriteUnsaved();
        onComplete?.Invoke();
    }

    static void WriteUnsaved()
    {
        foreach (var (filePath, content) in unsaved) Write(filePath, content, $"Error writing bytes to LocalStorage at {filePath}: ");
    }

    /// The files of a folder, those included that are still to be written.
    internal static IReadOnlyCollection<string> FilesIn(string folder)
    {
        lock (fileLock)
            return [.. (Directory.Exists(folder) ? Directory.GetFiles(folder) : []).Union(unsaved.Keys.Where(path => Path.GetDirectoryName(path) == folder))];
    }

    static void Save(string filePath, Lazy<byte[]> content, string failure, Action<bool> onWritten)
    {
        ArgumentException.ThrowIfNullOrEmpty(filePath);
        unsaved[filePath] = content;
        bool written = false;
        InBackground(() => written = Write(filePath, content, failure), () => onWritten(written));
    }

    static bool Write(string filePath, Lazy<byte[]> content, string failure)
    {
        lock (fileLock)
        {
            try
            {
                bool wasDeleted = !unsaved.ContainsKey(filePath);
                if (wasDeleted || IsFileSizeOutOfBounds(filePath, content.Value.Length)) return false;

                WholeFile.Write(filePath, ObfuscatorUtility.ObfuscatedCopy(content.Value));
                return true;
            }
            catch (Exception exception)
            {
                logger.Error(failure + exception);
                return false;
            }
            finally
            {
                unsaved.TryRemove(new(filePath, content));
            }
        }
    }

    static T? Read<T>(string filePath, Func<T?> read) where T : class
    {
        if (!KinloftServices.IsFilePersistenceEnabled) return null;

        ArgumentException.ThrowIfNullOrEmpty(filePath);
        try
        {
            return read();
        }
        catch (Exception exception)
        {
            logger.Error($"Failed to get object for filePath {filePath}", exception);
            return null;
        }
    }

    static void ReadInBackground<T>(Func<T?> read, Action<T?> callback) where T : class
    {
        if (!KinloftServices.IsFilePersistenceEnabled)
        {
            callback(null);
            return;
        }

        T? result = null;
        InBackground(() => result = read(), () => callback(result));
    }

    static byte[]? Content(string filePath)
    {
        if (unsaved.TryGetValue(filePath, out var content)) return content.Value;

        byte[]? bytes = FileBytes(filePath);
        ObfuscatorUtility.Obfuscate(bytes);
        return bytes;
    }

    static byte[]? FileBytes(string filePath) =>
        File.Exists(filePath) && !IsFileSizeOutOfBounds(filePath, 0) ? File.ReadAllBytes(filePath) : null;

    /// Before the start and after the end there is no worker, and the caller does it.
    static void InBackground(Action work, Action onComplete)
    {
        if (backgroundWork.Exists())
        {
            backgroundWork.ScheduleBackgroundWork(work, onComplete);
            return;
        }
        work();
        onComplete();
    }
}
