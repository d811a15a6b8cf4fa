using System.Net;
using Kinloft.Common;

namespace SharedModel.Tests.Envelopes;

public class ResponseTests
{
    static readonly Error error = new(-15, "No network", HttpStatusCode.RequestTimeout, null);

    class Versioned : IVersionedResponse
    {
        public string Version => "v7";
    }

    [Fact]
    public void A_success_carries_its_datas_version_and_a_failure_none()
    {
        Response<Versioned> success = new Versioned();
        var failure = Response.Failure(error, new Versioned());

        Assert.Equal((true, "v7"), (success.IsSuccess, success.Version));
        Assert.Equal((false, null), (failure.IsSuccess, failure.Version));
        Assert.NotNull((Versioned?)failure);
    }

    [Fact]
    public void An_error_becomes_a_failure_of_any_kind()
    {
        Response plain = error;
        Response<StringResponse> typed = error;

        Assert.Equal((false, error), (plain.IsSuccess, plain.Error));
        Assert.Equal((false, error), (typed.IsSuccess, typed.Error));
        Assert.Same(error, plain.Cast<StringResponse>().Error);
        Assert.False(typed.ToResponse().IsSuccess);
        Assert.False(Response.Failure(null).IsSuccess);
    }

    [Fact]
    public void An_error_gains_a_supplement_without_changing()
    {
        Assert.Equal("-15: No network - try again", error.WithMessage("try again").ToString());
        Assert.Equal("-15: No network", error.CopyForLocalization("de").ToString());
        Assert.Equal("-1: Entry 5 is gone\ntrace", new Error(Error.New("Entry {0} is gone", 5), null) { StackTrace = "trace" }.ToString());
    }
}
