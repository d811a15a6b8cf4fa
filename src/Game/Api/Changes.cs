using Kinloft.Common;

namespace Hollyrest;

/// What has changed of something that the server is also asked about. An answer that was on its way meanwhile may not know of it.
public sealed class Changes
{
    int underWay;

    /// Questions are numbered. An answer to an earlier one than the last answered tells how it was.
    int asked, answered;

    /// So far.
    public int Count { get; private set; }

    public void Add() => Count++;

    /// One that the player has made already, and the server has yet to hear of.
    public async Task<T> While<T>(Task<T> telling)
    {
        Add();
        underWay++;
        try { return await telling; }
        finally
        {
            underWay--;
            // An answer from before it may only arrive now.
            Add();
        }
    }

    /// Asks until nothing has changed in between. A refusal stands.
    public async Task<Response<T>> Ask<T>(Func<Task<Response<T>>> question)
    {
        while (true)
        {
            (int before, int number) = (Count, ++asked);
            var answer = await question();
            if (!answer.IsSuccess) return answer;
            if (Count == before && underWay == 0 && number > answered)
            {
                answered = number;
                return answer;
            }
            await Wait.While(() => underWay > 0);
        }
    }
}
