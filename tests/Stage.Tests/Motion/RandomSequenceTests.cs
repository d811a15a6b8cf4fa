using Stage;

/// Tests random tween sequences: at every frame rate, each callback must run exactly as often as it should.
public class RandomSequenceTests : StageTest
{
    Random random = new(0);
    int expected, happened;
    readonly List<float[]> values = [];

    [Theory]
    [InlineData(1000)]
    [InlineData(0.37)]
    [InlineData(1 / 60.0)]
    [InlineData(0)]
    public void Everything_happens_and_ends(double frame)
    {
        for (int seed = 0; seed < 200; seed++)
        {
            (random, expected, happened) = (new(seed), 0, 0);
            values.Clear();
            var story = Make(depth: 0, times: 1);
            if (frame == 0) story.Complete();
            while (story.IsActive) Loop.Step(frame);
            Assert.Equal((seed, expected), (seed, happened));
            Assert.All(values, value => Assert.Equal(5, value[0]));
        }
    }

    Sequence Make(int depth, int times)
    {
        var sequence = new Sequence();
        for (int left = random.Next(1, 5); left > 0; left--)
        {
            double seconds = random.Next(8) / 10.0;
            switch (random.Next(depth > 1 ? 4 : 5))
            {
                case 0: sequence.AppendWait(seconds); break;
                case 1: sequence.Insert(seconds, Count(times)); break;
                case 2: sequence.Append(Change(seconds).Then(Count(times))); break;
                case 3: sequence.Join(Change(seconds).Delay(random.Next(3) / 10.0).Then(Count(times))); break;
                default:
                    int repeats = random.Next(1, 4);
                    sequence.Append(Make(depth + 1, times * repeats).Repeat(repeats));
                    break;
            }
        }
        return sequence;
    }

    Action Count(int times)
    {
        expected += times;
        return () => happened++;
    }

    Tween Change(double seconds)
    {
        float[] value = [0];
        values.Add(value);
        return Tweens.To(() => value[0], now => value[0] = now, 5f, seconds);
    }
}
