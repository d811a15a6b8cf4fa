namespace Kinloft.Common.Infrastructure;

public static class FileUtility
{
    /// Percent-encodes characters that a file name can't contain.
    public static string EncodeFileName(string filename) =>
        Path.GetInvalidFileNameChars().Aggregate(filename.Replace("%", "%25"), (name, invalid) => name.Replace(invalid.ToString(), Uri.HexEscape(invalid)));

    /// Deletes a directory recursively, without following links. Entries that can't be deleted are logged as warnings.
    public static void DeleteDirectory(string targetDir, ILogger logger)
    {
        if (!Directory.Exists(targetDir)) return;

        Attempt("delete directory", targetDir, () =>
        {
            ClearAttributes(targetDir);
            foreach (string file in Directory.GetFiles(targetDir))
            {
                ClearAttributes(file);
                Attempt("delete", file, () => File.Delete(file));
            }
            foreach (var folder in new DirectoryInfo(targetDir).GetDirectories())
                if (folder.LinkTarget is null) DeleteDirectory(folder.FullName, logger);
                else folder.Delete();
            Directory.Delete(targetDir);
        });

        void ClearAttributes(string path) => Attempt("clear file attributes on", path, () => File.SetAttributes(path, FileAttributes.Normal));

        void Attempt(string what, string path, Action action)
        {
            try
            {
                action();
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                logger.Warn($"Failed to {what} {path}: {exception.Message}");
            }
        }
    }
}
