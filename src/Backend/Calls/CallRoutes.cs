using Hollyrest.Backend.Economy;
using Microsoft.AspNetCore.Authorization;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;
using Stage;

namespace Hollyrest.Backend.Calls;

/// Adds routes for the game's own calls. A route gets the call and its message, and returns a message or an error of the
/// catalogue; after an error nothing has changed. Only players who are signed in reach it, unless it says AllowAnonymous().
public static class CallRoutes
{
    public static IEndpointConventionBuilder Get(this IEndpointRouteBuilder server, string route, Func<Call, Response> answer) =>
        server.Map("GET", route, answer);

    public static IEndpointConventionBuilder Delete(this IEndpointRouteBuilder server, string route, Func<Call, Response> answer) =>
        server.Map("DELETE", route, answer);

    public static IEndpointConventionBuilder Delete<T>(this IEndpointRouteBuilder server, string route, Func<Call, T, Response> answer) where T : Request =>
        server.Map("DELETE", route, answer);

    public static IEndpointConventionBuilder Post(this IEndpointRouteBuilder server, string route, Func<Call, Response> answer) =>
        server.Map("POST", route, answer);

    public static IEndpointConventionBuilder Post<T>(this IEndpointRouteBuilder server, string route, Func<Call, T, Response> answer) where T : Request =>
        server.Map("POST", route, answer);

    public static IEndpointConventionBuilder Put<T>(this IEndpointRouteBuilder server, string route, Func<Call, T, Response> answer) where T : Request =>
        server.Map("PUT", route, answer);

    static IEndpointConventionBuilder Map(this IEndpointRouteBuilder server, string verb, string route, Func<Call, Response> answer) =>
        server.Map(verb, route, (call, _) => answer(call));

    static IEndpointConventionBuilder Map<T>(this IEndpointRouteBuilder server, string verb, string route, Func<Call, T, Response> answer) where T : Request =>
        server.Map(verb, route, (call, body) =>
        {
            var request = Messages.Serializer.Deserialize<T>(body);
            call.Record = TransactionLog.GetAnalyticsData(request);
            return request.IsValid() is { IsValid: false } faults
                ? Errors.General.ParameterValidationFailed.WithMessage(string.Join(' ', faults.Messages))
                : answer(call, request);
        });

    static IEndpointConventionBuilder Map(this IEndpointRouteBuilder server, string verb, string route, Func<Call, byte[], Response> answer) =>
        server.MapMethods(route, [verb], async http =>
        {
            byte[] body = await http.Request.ReadBody();
            if (http.Request.IsObfuscated()) ObfuscatorUtility.Obfuscate(body);
            var caller = http.Features.GetRequiredFeature<Caller>();
            bool isOpen = caller.IsSignedIn || http.GetEndpoint()!.Metadata.GetMetadata<IAllowAnonymous>() is not null;
            await http.Response.Write(isOpen ? RunInSavepoint(caller, new(http, caller), call => answer(call, body))
                : caller.HasToken ? Errors.Sessions.SessionTokenInvalid
                : Errors.Sessions.SessionTokenRequired);
        }).WithMetadata(new SignedCall());

    /// Runs a call in a savepoint, so that an error rolls back this call and no other one of its batch.
    static Response RunInSavepoint(Caller caller, Call call, Func<Call, Response> answer)
    {
        caller.Data.Run($"SAVEPOINT call");
        var response = Guarded(call, answer);
        if (response.IsSuccess) caller.PostCommitActions.AddRange(call.PostCommitActions);
        else caller.Data.Run($"ROLLBACK TO call");
        caller.Data.Run($"RELEASE call");
        return response;
    }

    static Response Guarded(Call call, Func<Call, Response> answer)
    {
        try { return answer(call); }
        catch (InvalidDataException exception) { return Errors.General.SerializationError.WithMessage(exception.Message); }
        catch (Exception exception) when (exception is not SlowWorkException && call.Data.IsInTransaction)
        {
            Output.Exception(exception, "A call to the server failed");
            return Errors.General.InternalServerError;
        }
    }
}
