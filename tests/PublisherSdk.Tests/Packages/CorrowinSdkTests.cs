using Aldervane.Core;

public class CorrowinSdkTests : SdkTest
{
    [Fact]
    public void Ten_restarts_in_a_row_leave_nothing_over()
    {
        CorrowinSdk.Start();
        Frames(2);
        int behaviours = ServiceBehaviourRegister.GetAll().Length;
        for (int i = 0; i < 10; i++)
        {
            var (worker, users) = (AldervaneServiceFactory.GetService<IBackgroundWork>(), AldervaneServiceFactory.GetService<UserIdProvider>());
            CorrowinSdk.End();
            Assert.Empty(Scene.Roots);
            Assert.Empty(ServiceBehaviourRegister.GetAll());
            Assert.Null(CorePackage.ConsentApi);
            bool isDone = false;
            worker.ScheduleBackgroundWork(() => isDone = true);

            CorrowinSdk.Start();
            Frames(2);
            Assert.NotSame(users, AldervaneServiceFactory.GetService<UserIdProvider>());
            Assert.Equal((1, behaviours, false), (Scene.Roots.Count, ServiceBehaviourRegister.GetAll().Length, isDone));
        }
    }

    [Fact]
    public void What_was_recorded_last_is_still_kept_when_the_game_closes()
    {
        CorrowinSdk.Start();
        Frames(1);
        var worker = AldervaneServiceFactory.GetService<IBackgroundWork>();
        var kept = new List<string>();
        ServiceBehaviourRegister.Add(new Recorder(() => worker.ScheduleBackgroundWork(() => kept.Add("kept"), () => kept.Add("and went on"))));
        worker.ScheduleBackgroundWork(() => Thread.Sleep(50));
        CorrowinSdk.End();
        Frames(2);
        Assert.Equal(["kept"], kept);
    }

    sealed class Recorder(Action quit) : AbstractServiceBehaviour(AldervaneServiceFactory.GetService<IEngineFacade>())
    {
        public override int Priority() => 1;
        public override void OnQuit() => quit();
    }
}
