using System.Security.Cryptography;
using System.Text;

namespace Hollyrest.Backend.Calls;

sealed record Answer(int Status, byte[] Body);

/// The answers to calls that changed something: a call that is sent again gets the first one and isn't carried out twice.
/// They can hold session tokens, so each is locked with the signature of its call, which is never stored.
static class StoredAnswers
{
    static readonly byte[] onlyMessage = new byte[12];

    public static void Prepare(Database data, DateTime now)
    {
        data.Run(
            $"""
            CREATE TABLE IF NOT EXISTS Answers (
                Nonce TEXT PRIMARY KEY, Time TEXT NOT NULL, Status INTEGER NOT NULL, Body BLOB NOT NULL, Seal BLOB NOT NULL)
            """);
        data.Run($"DELETE FROM Answers WHERE Time < {now.AddDays(-30)}");
    }

    public static void Keep(Database data, string nonce, string signature, Answer answer, DateTime now)
    {
        byte[] body = new byte[answer.Body.Length], seal = new byte[16];
        using var cipher = Cipher(signature);
        cipher.Encrypt(onlyMessage, answer.Body, body, seal);
        data.Run($"INSERT INTO Answers (Nonce, Time, Status, Body, Seal) VALUES ({nonce}, {now}, {answer.Status}, {body}, {seal})");
    }

    /// Null when no call has had the nonce yet. Another call than this one gets a refusal.
    public static Answer? Find(Database data, string nonce, string signature)
    {
        var (status, body, seal) = data.One($"SELECT Status, Body, Seal FROM Answers WHERE Nonce = {nonce}",
            static row => (row.GetInt32(0), row.GetFieldValue<byte[]>(1), row.GetFieldValue<byte[]>(2)));
        if (body is null) return null;

        byte[] plain = new byte[body.Length];
        using var cipher = Cipher(signature);
        try { cipher.Decrypt(onlyMessage, body, seal, plain); }
        catch (AuthenticationTagMismatchException)
        {
            var error = Errors.General.RequestMustBeSigned;
            return new((int)error.StatusCode, Messages.Serializer.Serialize(Response.Failure(error)));
        }
        return new(status, plain);
    }

    static AesGcm Cipher(string signature) => new(SHA256.HashData(Encoding.UTF8.GetBytes(signature)), 16);
}
