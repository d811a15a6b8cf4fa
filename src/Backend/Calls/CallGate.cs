using System.Security.Cryptography;
using System.Text;
using Hollyrest.Backend.Operations;
using Hollyrest.Backend.Players;
using Hollyrest.Backend.Realtime;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;
using Stage;

namespace Hollyrest.Backend.Calls;

/// Middleware for the game's calls. Checks the signature, identifies the player, and commits what a call or batch changes together with its stored response.
sealed class CallGate(Database data, Clock clock, Pushes pushes)
{
    public async Task Pass(HttpContext http, RequestDelegate carryOut)
    {
        bool isPartOfBatch = http.Features.Get<Caller>() is not null;
        if (isPartOfBatch || http.GetEndpoint()?.Metadata.GetMetadata<SignedCall>() is null)
        {
            await carryOut(http);
            return;
        }

        byte[] body = await http.Request.ReadBody();
        if (Nonce(http.Request).Length == 0 || !IsSigned(http.Request, body))
        {
            await http.Response.Write(Errors.General.RequestMustBeSigned);
            return;
        }

        var connection = http.Response.Body;
        try
        {
            var answer = await Answer(http, body, carryOut);
            http.Response.StatusCode = answer.Status;
            http.Response.ContentType = Messages.Serializer.MimeType;
            http.Response.ContentLength = answer.Body.Length;
            await connection.WriteAsync(answer.Body);
        }
        finally { http.Response.Body = connection; }
    }

    async Task<Answer> Answer(HttpContext http, byte[] body, RequestDelegate carryOut)
    {
        var done = new Dictionary<object, Task>();
        while (true)
        {
            http.Features.Set<Caller>(null);
            http.Request.Body = new MemoryStream(body);
            try
            {
                Answer answer;
                using (var transaction = data.Begin())
                {
                    answer = await Answer(http, transaction, done, carryOut);
                    transaction.Commit();
                }
                http.Features.Get<Caller>()?.PostCommitActions.ForEach(Tell);
                return answer;
            }
            catch (SlowWorkException work) { await Task.WhenAny(done[work.Key] = work.Begin()); }
            catch (Exception exception)
            {
                Output.Exception(exception, "The server can't keep what a call changed");
                // Headers are cleared as well: the session token of a new guest was rolled back with everything else.
                http.Response.Clear();
                return await CaptureAnswer(http, () => http.Response.Write(Errors.General.InternalServerError));
            }
        }
    }

    async Task<Answer> Answer(HttpContext http, Transaction transaction, Dictionary<object, Task> done, RequestDelegate carryOut)
    {
        var now = clock.Now;
        string nonce = Nonce(http.Request), signature = Signature(http.Request);
        int? player = Sessions.Identify(data, http, now);
        if (Bans.Find(data, player, http.Request.Query["c_app_data_id"], now) is { } ban) return await CaptureAnswer(http, () => http.Response.Write(ban));
        if (StoredAnswers.Find(data, nonce, signature) is { } first) return first;

        http.Features.Set(new Caller(data, pushes, player, Sessions.Token(http.Request) is not null, now, http.Request.Query, done));
        var answer = await CaptureAnswer(http, () => carryOut(http));
        if (transaction.HasChanges) StoredAnswers.Keep(data, nonce, signature, answer, now);
        return answer;
    }

    /// Runs an action after the commit. Its failure is only logged, because the call itself has succeeded.
    static void Tell(Action action)
    {
        try { action(); }
        catch (Exception exception) { Output.Exception(exception, "Others can't hear of what a call changed"); }
    }

    static async Task<Answer> CaptureAnswer(HttpContext http, Func<Task> write)
    {
        var body = new MemoryStream();
        http.Response.Body = body;
        await write();
        return new(http.Response.StatusCode, body.ToArray());
    }

    /// The signature covers the raw address, before any decoding.
    static bool IsSigned(HttpRequest request, byte[] body)
    {
        string[] target = request.HttpContext.Features.GetRequiredFeature<IHttpRequestFeature>().RawTarget.Split('?', 2);
        string key = RequestSigningUtility.DeriveSigningKey(Sessions.Token(request) ?? RequestSigningUtility.GetDefaultSessionToken());
        string expected = RequestSigningUtility.ComputeSignature(
            key, request.Method, target[0], target.ElementAtOrDefault(1), request.IsObfuscated(), new MemoryStream(body));
        return CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(expected), Encoding.UTF8.GetBytes(Signature(request)));
    }

    /// Idempotency key: new for each call, and the same whenever that call is repeated.
    static string Nonce(HttpRequest request) => request.Query["c_nonce"].ToString();

    static string Signature(HttpRequest request) => request.Headers[CommonConstants.Api.SignatureHeaderKey].ToString();
}
