using Kinloft.Common;
using Verrow.Common.Constants;
using Verrow.Common.Entry;

namespace Hollyrest;

public partial class DesignManager
{
    /// A garden is on its way.
    public bool IsSubmitting { get; private set; }

    /// Sends the garden in, and once more when there is no answer. The player may have gone on to another one by then.
    public async Task<Response<SubmitEntryResponse>> HandIn()
    {
        var entry = DesignData!.EntryData;
        IsSubmitting = true;
        try
        {
            var response = await SubmitChallenge();
            return response.IsSuccess || !Engine.IsRunning ? response : await EntryErrorUtils.HandleRetry(response, callback => Send(entry, callback), 1);
        }
        finally { IsSubmitting = false; }
    }

    /// Sends it in once. Whatever the answer, what was placed stays.
    public Task<Response<SubmitEntryResponse>> SubmitChallenge(Action<Response<SubmitEntryResponse>>? callback = null)
    {
        ClearPreviews();
        return Send(DesignData!.EntryData, callback);
    }

    /// Takes over what the server says of the player then.
    static async Task<Response<SubmitEntryResponse>> Send(EntryData entry, Action<Response<SubmitEntryResponse>>? callback)
    {
        var response = await ChallengeServices.SubmitChallenge(entry, IsDebitItemChallenge(entry.EventId));
        if (response is { IsSuccess: true, Data: { } data } && Engine.IsRunning)
            try { TakeOver(data, entry); }
            catch (Exception exception) { Log.LogException(exception, "failed to submit"); }
        callback?.Invoke(response);
        return response;
    }

    static void TakeOver(SubmitEntryResponse data, EntryData entry)
    {
        UpdateBorrowCount(entry);
        if (data.EntryId is { } id) Engine.Get<UserManager>()?.AddChallenge(id);
        GlobalData.UserData?.Inventory?.ApplyTransaction(data.InventoryStatus, raiseEvent: false, saveFlags: false);
        Engine.Get<UserLevelManager>()?.HandleExpChange(data.PlayerLevelStatus);
        EventManager.Invoke(GameEvent.OnDesignSubmitted, data.EntryId);
    }

    /// What is still missing is found anew.
    public void ClearPreviews()
    {
        DesignData?.EntryData.Previews.Clear();
        UpdateDesign();
    }

    static bool IsDebitItemChallenge(int challengeId) =>
        JSONUtils.ProcessToDict<object>(GameConstants.Configs.NufChallengesIds)?.Get("NUFChallenges") is Dictionary<string, object?> challenges
        && challenges.Values.Take(ConstNuf.FreeGardens).Any(id => $"{id}" == $"{challengeId}");
}
