using System.Collections.Concurrent;
using Stage;

namespace Kinloft.Client.Services;

/// Stores objects and bytes in obfuscated files, which are written one by one in the background. Callbacks run on the main thread. Unreadable files are logged
/// and count as missing.
public static class LocalStorage
{
    static readonly ILogger logger = LogManager.Instance.GetLogger(null);

    /// Content that isn't on disk yet, by path. Files are read from here first, and deleting a file also removes it here.
    static readonly ConcurrentDictionary<string, Lazy<byte[]>> unsaved = new();

    /// Held while a file is written or deleted.
    static readonly Lock fileLock = new();

    static BackgroundWork? backgroundWork;

    /// Process exit: if the game is closed without <see cref="ShutDown"/>, its threads end at once, and pending files are written here.
    static LocalStorage() => AppDomain.CurrentDomain.ProcessExit += static (_, _) => WriteUnsaved();

    public static bool IsWriting => !unsaved.IsEmpty;

    static ISerializer Serializer => CommonServiceFactory.GetService<ISerializer>();

    public static void Initialize() => backgroundWork = KinloftServices.CoroutineRunner!.Add<BackgroundWork>();

    /// Saves an object. Without serializeInMainThread, it is serialised later on a background thread, and mustn't change before the callback.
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

    /// Saves bytes. Null deletes the file, and the callback gets false.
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
            // Race condition: if the file were deleted in the background, content that is saved next could be lost.
            DeleteObject(filePath);
            RunInBackground(static () => { }, () => writeCompletedSuccessfully?.Invoke(false));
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

    public static void GetUnobfuscatedData(string filePath, Action<byte[]?> callback) => callback(Read(filePath, () => FileBytes(filePath)));

    public static void GetUnobfuscatedDataAsync(string filePath, Action<byte[]?> callback) =>
        ReadInBackground(() => Read(filePath, () => FileBytes(filePath)), callback);

    /// Returns exactly count bytes. Those beyond the end of the file are 0.
    public static byte[] GetDataOffset(string filePath, int offset, int count)
    {
        byte[] bytes = new byte[count];
        if (!File.Exists(filePath) || IsFileSizeOutOfBounds(filePath, 0)) return bytes;

        using var file = ObfuscatedFileStream.Read(filePath);
        file.Position = offset;
        file.ReadAtLeast(bytes, count, throwOnEndOfStream: false);
        return bytes;
    }

    /// Whether the file exceeds the size limit, in which case it is deleted. A size of 0 means the current size of the file.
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

    /// Writes all pending files, and then calls onComplete.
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

    /// Files in a folder, including those that aren't written yet.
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
        RunInBackground(() => written = Write(filePath, content, failure), () => onWritten(written));
    }

    static bool Write(string filePath, Lazy<byte[]> content, string failure)
    {
        lock (fileLock)
        {
            try
            {
                bool wasDeleted = !unsaved.ContainsKey(filePath);
                if (wasDeleted || IsFileSizeOutOfBounds(filePath, content.Value.Length)) return false;

                AtomicFile.Write(filePath, ObfuscatorUtility.ObfuscatedCopy(content.Value));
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
        RunInBackground(() => result = read(), () => callback(result));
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

    /// Runs the work on the background thread or, before the start and after the shutdown, on the caller's thread.
    static void RunInBackground(Action work, Action onComplete)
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
