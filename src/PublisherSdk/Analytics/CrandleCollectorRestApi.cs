using System.Buffers;
using System.Collections;
using MessagePack;

namespace Aldervane.Analytics.Rest;

/// The publisher's collector, who gives each device a token and takes its events.
public static class CrandleCollectorRestApi
{
    const string ContentType = "application/x-msgpack";

    static readonly int[] finalForDevices = [400, 401], finalForEvents = [400, 401, 413];

    /// Answers with the device's token.
    public static IEnumerator Register(IReadOnlyDictionary<string, string?> registrationProperties, Action<RoutineResult, string?> onResponse)
    {
        var body = new ArrayBufferWriter<byte>();
        var writer = new MessagePackWriter(body);
        writer.WriteMapHeader(registrationProperties.Count);
        foreach (var (key, value) in registrationProperties)
        {
            writer.Write(key);
            writer.Write(value);
        }
        writer.Flush();
        return Post($"/register", body.WrittenMemory, finalForDevices, onResponse);
    }

    public static IEnumerator SendBatchEvents(byte[] eventBatch, Action<RoutineResult> onResponse) =>
        Post($"/event", eventBatch, finalForEvents, (result, _) => onResponse(result));

    static IEnumerator Post(FormattableString path, ReadOnlyMemory<byte> body, int[] finalStatuses, Action<RoutineResult, string?> onResponse) => AldervaneWebRequest.Send("POST", path, request =>
    {
        if (request is null)
        {
            onResponse(RoutineResult.ERROR_NO_RETRAYABLE, null);
            return;
        }
        var answer = Read(request.Data);
        if (request.Result == WebResult.Success && answer is { Success: true })
        {
            onResponse(RoutineResult.OK, answer.Value.DeviceToken);
            return;
        }
        XKWLogger.LogWarning($"Error executing POST on url: {request.Url} with error: {answer?.ErrorMessage ?? request.Error}");
        onResponse(finalStatuses.Contains(request.StatusCode) ? RoutineResult.ERROR_NO_RETRAYABLE : RoutineResult.ERROR_RETRAYABLE, null);
    }, request =>
    {
        request.Body = body;
        request.Headers["Accept"] = request.Headers["Content-Type"] = ContentType;
        request.Headers["x-aldervane-crandle-auth"] = CommonConfig.GetConfig().ApiKey;
    });

    /// Null when it comes from somebody else, such as a hotel's network.
    static (bool Success, string? ErrorMessage, string? DeviceToken)? Read(byte[] answer)
    {
        try
        {
            var reader = new MessagePackReader(answer);
            int fields = reader.ReadArrayHeader();
            return (reader.ReadBoolean(), fields > 1 ? reader.ReadString() : null, fields > 2 ? reader.ReadString() : null);
        }
        catch (Exception exception) when (exception is MessagePackSerializationException or EndOfStreamException) { return null; }
    }
}
