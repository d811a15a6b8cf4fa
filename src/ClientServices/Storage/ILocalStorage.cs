namespace Kinloft.Client.Services;

public interface ILocalStorage
{
    void SaveDataAsync(string filePath, byte[]? bytes, Action<bool>? writeCompletedSuccessfully);
    byte[] GetDataOffset(string filePath, int offset, int count);
}

/// Adapter for the static class <see cref="LocalStorage"/>.
public class LocalStorageImpl : ILocalStorage
{
    public void SaveDataAsync(string filePath, byte[]? bytes, Action<bool>? writeCompletedSuccessfully) =>
        LocalStorage.SaveDataAsync(filePath, bytes, writeCompletedSuccessfully);

    public byte[] GetDataOffset(string filePath, int offset, int count) => LocalStorage.GetDataOffset(filePath, offset, count);
}
