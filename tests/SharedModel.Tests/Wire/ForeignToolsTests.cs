using System.Diagnostics;
using System.Reflection;
using System.Text.RegularExpressions;
using Google.Protobuf;
using Verrow.Client.Serializers;

namespace SharedModel.Tests.Wire;

/// Protobuf's own compiler reads what the game writes and writes what the game reads.
public partial class ForeignToolsTests
{
    [Fact]
    public void Every_message_survives_the_way_through_protoc()
    {
        var written = Messages.All.Select(type => Write(Messages.Sample(type))).ToList();

        var text = Protoc("--decode", new Schema(Messages.All), Join(written));
        Assert.DoesNotMatch(UnknownField(), System.Text.Encoding.UTF8.GetString(text));

        // Protoc writes fields in the order of their numbers. The game has to read the subtype before the fields of an abstract base class.
        var returned = Split(Protoc("--encode", new Schema(Messages.All, familyOffset: 200000), text));
        var changed = Messages.All.Where((type, index) => !written[index].SequenceEqual(Write(Read(type, returned[index]))));
        Assert.Empty(changed);
    }

    static byte[] Write(object message)
    {
        var bytes = new MemoryStream();
        Serializers.Model.Serialize(bytes, message);
        return bytes.ToArray();
    }

    static object Read(Type type, byte[] bytes) => Serializers.Model.Deserialize(type, new MemoryStream(bytes));

    static byte[] Join(List<byte[]> messages)
    {
        var bytes = new MemoryStream();
        using (var output = new CodedOutputStream(bytes, leaveOpen: true))
            for (var index = 0; index < messages.Count; index++)
            {
                output.WriteTag(index + 1, WireFormat.WireType.LengthDelimited);
                output.WriteBytes(ByteString.CopyFrom(messages[index]));
            }
        return bytes.ToArray();
    }

    static List<byte[]> Split(byte[] bytes)
    {
        var input = new CodedInputStream(bytes);
        var messages = new List<byte[]>();
        while (input.ReadTag() != 0) messages.Add(input.ReadBytes().ToByteArray());
        return messages;
    }

    static byte[] Protoc(string job, Schema schema, byte[] input)
    {
        var folder = Directory.CreateTempSubdirectory();
        try
        {
            File.WriteAllText(Path.Combine(folder.FullName, "everything.proto"), schema.ToString());
            return Run([$"--proto_path={folder.FullName}", $"{job}=Everything", "everything.proto"], input);
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }

    static byte[] Run(string[] arguments, byte[] input)
    {
        var protoc = typeof(ForeignToolsTests).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>().Single(data => data.Key == "Protoc").Value!;
        using var process = Process.Start(new ProcessStartInfo(protoc, arguments)
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        })!;
        var output = new MemoryStream();
        var errors = process.StandardError.ReadToEndAsync();
        var reading = process.StandardOutput.BaseStream.CopyToAsync(output);
        process.StandardInput.BaseStream.Write(input);
        process.StandardInput.Close();
        Task.WaitAll(reading, errors);
        process.WaitForExit();
        Assert.True(process.ExitCode == 0, errors.Result);
        return output.ToArray();
    }

    /// Protoc prints a field that the schema doesn't name by its number.
    [GeneratedRegex(@"^\s*\d+[ :{]", RegexOptions.Multiline)]
    private static partial Regex UnknownField();
}
