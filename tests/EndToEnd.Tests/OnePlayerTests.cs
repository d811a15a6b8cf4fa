using Hollyrest;
using Stage;

public class OnePlayerTests : PlayingTest
{
    [Fact]
    public void With_and_without_the_developers_tools_a_folder_has_the_same_player()
    {
        int player = AuthServices.UserId;
        foreach (bool hasTools in (bool[])[false, true, false])
        {
            End();
            Product.IsDebugBuild = hasTools;
            Begin();
            Assert.Equal(player, AuthServices.UserId);
        }
    }
}
