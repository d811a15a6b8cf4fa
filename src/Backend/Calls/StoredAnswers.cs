using System.Security.Cryptography;
using System.Text;

namespace Hollyrest.Backend.Calls;

sealed record Answer(int Status, byte[] Body);

/// Stores the responses to calls that have changed something. A repeated call gets the first response and isn't carried out again.
/// Responses can hold session tokens, so each is encrypted with a key that follows from the signature of its call, which is never stored.
static class StoredAnswers
{
    /// Nonce for AES-GCM. It can be constant, because every key encrypts a single message.
    static readonly byte[] constantNonce = new byte[12];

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
        cipher.Encrypt(constantNonce, answer.Body, body, seal);
        data.Run($"INSERT INTO Answers (Nonce, Time, Status, Body, Seal) VALUES ({nonce}, {now}, {answer.Status}, {body}, {seal})");
    }

    /// Null if no call has used the nonce yet. A different call with the same nonce gets an error.
    public static Answer? Find(Database data, string nonce, string signature)
    {
        var (status, body, seal) = data.One($"SELECT Status, Body, Seal FROM Answers WHERE Nonce = {nonce}",
            static row => (row.GetInt32(0), row.GetFieldValue<byte[]>(1), row.GetFieldValue<byte[]>(2)));
        if (body is null) return null;

        byte[] plain = new byte[body.Length];
        using var cipher = Cipher(signature);
        try { cipher.Decrypt(constantNonce, body, seal, plain); }
        catch (AuthenticationTagMismatchException)
        {
            var error = Errors.General.RequestMustBeSigned;
            return new((int)error.StatusCode, Messages.Serializer.Serialize(Response.Failure(error)));
        }
        return new(status, plain);
    }

    static AesGcm Cipher(string signature) => new(SHA256.HashData(Encoding.UTF8.GetBytes(signature)), 16);
}
