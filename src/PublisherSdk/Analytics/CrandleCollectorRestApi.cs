using System.Buffers;
using System.Collections;
using MessagePack;

namespace Aldervane.Analytics.Rest;

/// Client of the publisher's event collector, which issues device tokens and receives event batches.
public static class CrandleCollectorRestApi
{
    const string ContentType = "application/x-msgpack";

    static readonly int[] finalRegistrationStatuses = [400, 401], finalEventStatuses = [400, 401, 413];

    /// Requests a device token and passes it to the callback.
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
        return Post($"/register", body.WrittenMemory, finalRegistrationStatuses, (result, _, deviceToken) => onResponse(result, deviceToken));
    }

    /// Sends a batch. The callback's flag tells whether there was any response at all.
    public static IEnumerator SendBatchEvents(byte[] eventBatch, Action<RoutineResult, bool> onResponse) =>
        Post($"/event", eventBatch, finalEventStatuses, (result, isAnswered, _) => onResponse(result, isAnswered));

    static IEnumerator Post(FormattableString path, ReadOnlyMemory<byte> body, int[] finalStatuses, Action<RoutineResult, bool, string?> onResponse) =>
        AldervaneWebRequest.Send("POST", path, request =>
        {
            if (request is null)
            {
                onResponse(RoutineResult.ERROR_NO_RETRAYABLE, false, null);
                return;
            }
            var answer = Read(request.Data);
            // A valid response means that the data has arrived, even if the collector reports an error.
            if (request.Result == WebResult.Success && answer is not null)
            {
                onResponse(RoutineResult.OK, true, answer.Value.DeviceToken);
                return;
            }
            XKWLogger.LogWarning(
                $"Error executing POST on url: {request.Url} with error: {ShortenError(answer?.ErrorMessage ?? request.Text) ?? request.Error}");
            var result = finalStatuses.Contains(request.StatusCode) ? RoutineResult.ERROR_NO_RETRAYABLE : RoutineResult.ERROR_RETRAYABLE;
            onResponse(result, request.StatusCode > 0, null);
        }, request =>
        {
            request.Body = body;
            request.Headers["Accept"] = request.Headers["Content-Type"] = ContentType;
            request.Headers["x-aldervane-crandle-auth"] = CommonConfig.GetApiKey() ?? "";
        });

    /// Shortens an error page for the log.
    static string? ShortenError(string answer) => string.IsNullOrWhiteSpace(answer) ? null : answer.Length > 200 ? answer[..200] : answer;

    /// Parses the collector's response. Null if it comes from something else, such as a captive portal.
    static (string? ErrorMessage, string? DeviceToken)? Read(byte[] answer)
    {
        try
        {
            var reader = new MessagePackReader(answer);
            int fields = reader.ReadArrayHeader();
            reader.ReadBoolean();
            return (fields > 1 ? reader.ReadString() : null, fields > 2 ? reader.ReadString() : null);
        }
        catch (Exception exception) when (exception is MessagePackSerializationException or EndOfStreamException) { return null; }
    }
}
