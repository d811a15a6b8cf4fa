using System.Net;
using System.Net.Http.Headers;
using System.Text.RegularExpressions;
using Hollyrest.Backend.Operations;
using Kinloft.Common;
using HttpMethod = System.Net.Http.HttpMethod;

/// The help desk's web pages, as a browser uses them.
public partial class SupportTests : ServerTest
{
    static readonly HttpClient browser = new();

    string Desk => $"{Server.Address}/publisher/support";

    static string KeyOf(Device player) => player.Get<StringResponse>("support/key").Data!.Value!;

    string Read(string key, string more = "") => browser.GetStringAsync($"{Desk}?key={key}&language=en{more}", TestContext.Current.CancellationToken).Result;

    /// Submits the form on the page, and returns the response.
    (HttpStatusCode Status, string Page) Ask(string page, string text, int? rating = null)
    {
        var fields = Hidden().Matches(page).ToDictionary(static field => field.Groups[1].Value, static field => WebUtility.HtmlDecode(field.Groups[2].Value));
        fields["text"] = text;
        if (rating is not null) fields["rating"] = $"{rating}";
        var target = new Uri(new Uri(Desk), Action().Match(page).Groups[1].Value);
        var answer = browser.PostAsync(target, new FormUrlEncodedContent(fields), TestContext.Current.CancellationToken).Result;
        return (answer.StatusCode, WebUtility.HtmlDecode(answer.Content.ReadAsStringAsync(TestContext.Current.CancellationToken).Result));
    }

    (HttpStatusCode Status, string Text) Call(string key, HttpMethod method, string path, string? body = null)
    {
        using var request = new HttpRequestMessage(method, $"{Desk}/{path}") { Content = body is null ? null : new StringContent(body) };
        request.Headers.Authorization = new AuthenticationHeaderValue("Bearer", key);
        var answer = browser.Send(request, TestContext.Current.CancellationToken);
        return (answer.StatusCode, answer.Content.ReadAsStringAsync(TestContext.Current.CancellationToken).Result);
    }

    [Theory]
    [InlineData("en", "I can't find the results of my challenge", "Then the results are in your inbox")]
    [InlineData("de", "Mein Wasser ist leer", "jede halbe Stunde ein wenig")]
    [InlineData("en", "Can I swap seeds with somebody?", "send it to friends who ask")]
    [InlineData("es", "¿Cómo consigo más agua?", "un poco cada media hora")]
    [InlineData("en", "Please delete my account. My designer ID is 1", "Somebody reads this")]
    [InlineData("en", "It is my garden and they have some of that", "Somebody reads this")]
    [InlineData("fr", "Comment quitter un club ?", "Quitte-le quand tu veux")]
    [InlineData("en", "The shovel squeaks", "Somebody reads this and answers here")]
    public void A_question_is_answered_at_once_where_a_text_fits_it(string language, string question, string answer)
    {
        string page = Read(KeyOf(NewGuest()), $"&language={language}").Replace("value=\"enUS\"", $"value=\"{language}\"");
        var (status, then) = Ask(page, question);
        Assert.Equal(HttpStatusCode.OK, status);
        Assert.Contains(question, then);
        Assert.Contains(answer, then);
        Assert.Equal((1, answer.StartsWith("Somebody") ? 0 : 1), (Regex.Count(then, "class=\"question\""), Regex.Count(then, "class=\"answer\"")));
    }

    [Fact]
    public void What_a_developer_answers_waits_unread_for_that_player_alone()
    {
        var (player, other) = (NewGuest(), NewGuest());
        string key = KeyOf(player), others = KeyOf(other);
        Assert.Equal((HttpStatusCode.OK, """{"count":0,"asked":0,"ratings":0,"rating":0}"""), Call(key, HttpMethod.Get, "unread"));
        Ask(Read(key), "<script>alert(1)</script>");
        Assert.Contains($"{player.PlayerId} asks: <script>", new ServerConsole(Server).Answer("questions"));
        Assert.Equal("Done", new ServerConsole(Server).Answer($"answer {player.PlayerId} Try & oil it"));
        Assert.Equal("""{"count":1,"asked":1,"ratings":0,"rating":0}""", Call(key, HttpMethod.Get, "unread").Text);
        Assert.Equal("""{"count":0,"asked":0,"ratings":0,"rating":0}""", Call(others, HttpMethod.Get, "unread").Text);

        Assert.DoesNotContain("oil it", Read(others));
        string page = Read(key);
        Assert.Contains("Try &amp; oil it", page);
        Assert.DoesNotContain("<script>", page);
        Assert.Equal("""{"count":0,"asked":1,"ratings":0,"rating":0}""", Call(key, HttpMethod.Get, "unread").Text);
        Server.Controls.Delete(player.PlayerId);
        Assert.Empty(Server.Controls.ListQuestions());
    }

    [Fact]
    public void Players_say_once_for_each_answer_whether_it_has_helped()
    {
        var player = NewGuest();
        string key = KeyOf(player);
        Ask(Read(key), "The shovel squeaks");
        Assert.DoesNotContain("name=\"rating\"", Read(key));
        new ServerConsole(Server).Answer($"answer {player.PlayerId} Oil it");
        string page = Read(key);
        Assert.Equal(5, Regex.Count(page, "name=\"rating\""));
        Ask(page, "", 6);
        Assert.DoesNotContain("name=\"rating\"", Ask(page, "", 4).Page);
        Assert.Equal("""{"count":0,"asked":1,"ratings":1,"rating":4}""", Call(key, HttpMethod.Get, "unread").Text);
        Assert.EndsWith("4.0 of 5 stars given 1 times", new ServerConsole(Server).Answer("questions"));
    }

    [Fact]
    public void Only_a_key_that_a_game_has_fetched_opens_anything()
    {
        var player = NewGuest();
        string key = KeyOf(player), page = Read(key);
        foreach (string wrong in (string[])["", $"{player.PlayerId}", key[..^1]])
        {
            Assert.Equal(HttpStatusCode.Unauthorized, Call(wrong, HttpMethod.Get, "unread").Status);
            Assert.Equal(HttpStatusCode.Unauthorized, Call(wrong, HttpMethod.Put, "facts", "{}").Status);
            Assert.Equal(HttpStatusCode.Unauthorized, Ask(page.Replace(key, wrong), "Who am I?").Status);
            Assert.DoesNotContain("<form", Read(wrong, "&faq=all"));
        }
        Assert.Empty(Server.Controls.ListQuestions());
        Server.Clock.Offset += TimeSpan.FromDays(31);
        Assert.Equal(HttpStatusCode.Unauthorized, Call(key, HttpMethod.Get, "unread").Status);
    }

    [Theory]
    [InlineData("multipart/form-data", "")]
    [InlineData("multipart/form-data; boundary=x", "--x\r\nContent-Disposition: form-data; name=\"text\"\r\n\r\nThe sho")]
    [InlineData("application/x-www-form-urlencoded; charset=utf-7", "text=a")]
    [InlineData("application/x-www-form-urlencoded", "many")]
    public async Task A_form_that_cant_be_read_is_refused(string type, string form)
    {
        using var body = new ByteArrayContent(System.Text.Encoding.ASCII.GetBytes(form == "many" ? string.Concat(Enumerable.Repeat("a=1&", 2000)) : form));
        body.Headers.TryAddWithoutValidation("Content-Type", type);
        var answer = await browser.PostAsync(Desk, body, TestContext.Current.CancellationToken);
        Assert.InRange((int)answer.StatusCode, 400, 499);
    }

    [Fact]
    public void Whoever_helps_sees_what_the_game_says_of_itself()
    {
        string key = KeyOf(NewGuest());
        const string Facts = """{"customMetadata":{"os":"<b>"},"cifs":{"user_id":{"type":"sl","value":"320"}},"tags":["new","old"]}""";
        Assert.Equal(HttpStatusCode.NoContent, Call(key, HttpMethod.Put, "facts", Facts).Status);
        string page = Read(key, "&faq=all&message=%22%3E%3Cb%3E");
        string[] shown = ["os: &lt;b&gt;", "user_id: 320", "tags: new, old", "Where are my results?", "&quot;&gt;&lt;b&gt;</textarea>"];
        Assert.All(shown, fact => Assert.Contains(fact, page));
        string[] wrong = ["", "[]", "7", """{"cifs":{"a":{}}}""", $$$"""{"customMetadata":{"a":"{{{new string('a', 10_000)}}}"}}"""];
        Assert.All(wrong, facts => Assert.Equal(HttpStatusCode.BadRequest, Call(key, HttpMethod.Put, "facts", facts).Status));
    }

    [GeneratedRegex("""<input type="hidden" name="(\w+)" value="([^"]*)">""")] private static partial Regex Hidden();
    [GeneratedRegex("""<form [^>]*action="([^"]*)">""")] private static partial Regex Action();
}
