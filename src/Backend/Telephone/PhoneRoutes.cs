using Hollyrest.Backend.Achievements;
using Kinloft.Common.AddressBook;
using Kinloft.Common.PhoneAuthentication;
using static Verrow.Common.Achievements.AchievementEnums;

namespace Hollyrest.Backend.Telephone;

/// Routes for linking a phone number with a verification code, and for finding contacts who play. The server itself delivers the code, in place of a text
/// message.
static class PhoneRoutes
{
    const int MinNumberLength = 5, MaxNumberLength = 15, MaxContacts = 50_000;

    public static void MapPhones(this IEndpointRouteBuilder server)
    {
        PhoneNumbers.Prepare(server.Data);

        server.Post<AuthenticateRequest>("phone/authenticate", SendCode);
        server.Post<VerifyRequest>("phone/verify", Verify);
        server.Post("phone/revoke", Revoke);
        server.Post<SynchronizeRequest>("address-book/sync", FindContacts);
    }

    static Response SendCode(Call call, AuthenticateRequest request)
    {
        if (CountryCodes.Countries.All(country => country.PhoneCode != request.CountryCode)) return Errors.PhoneNumberService.InvalidPhoneNumber;
        string number = PhoneNumbers.Normalize(request.PhoneNumber ?? "", request.CountryCode!);
        if (number.Length is < MinNumberLength or > MaxNumberLength) return Errors.PhoneNumberService.InvalidPhoneNumber;
        call.Push(new TextMessageEvent { Code = call.Service<PhoneCodes>().Send(call.PlayerId, number, request.CountryCode!) });
        return Response.Success();
    }

    static Response Verify(Call call, VerifyRequest request)
    {
        if (call.Service<PhoneCodes>().Verify(call.PlayerId, request.Code) is not var (number, country)) return Errors.General.ParameterValidationFailed;
        bool isFirst = PhoneNumbers.Of(call) is null;
        PhoneNumbers.Link(call, number, country);
        if (isFirst) AchievementTracker.Advance(call, AchievementTypes.ContactsIntegration);
        return Response.Success();
    }

    static Response Revoke(Call call)
    {
        PhoneNumbers.Unlink(call);
        call.Data.Run($"DELETE FROM KnownNumbers WHERE Player = {call.PlayerId}");
        return Response.Success();
    }

    /// Returns the contacts who play, under their numbers as sent. Privacy: the numbers of contacts aren't stored.
    static Response<SynchronizeResponse> FindContacts(Call call, SynchronizeRequest request)
    {
        if (PhoneNumbers.CountryOf(call) is not { } country) return Errors.PhoneNumberService.InvalidPhoneNumber;
        if (request.PhoneNumbers is { Count: > MaxContacts }) return Errors.General.ParameterValidationFailed;
        var found = new Dictionary<string, int>();
        foreach (string written in (request.PhoneNumbers ?? []).Distinct())
            if (PhoneNumbers.FindPlayer(call, PhoneNumbers.Normalize(written, country)) is { } player && player != call.PlayerId) found[written] = player;
        call.Data.Run($"DELETE FROM KnownNumbers WHERE Player = {call.PlayerId}");
        foreach (int player in found.Values.Distinct()) call.Data.Run($"INSERT INTO KnownNumbers (Player, Other) VALUES ({call.PlayerId}, {player})");
        return new SynchronizeResponse { PhoneNumbersToUserIds = found };
    }
}
