using Hollyrest;

public class DeviceTests
{
    [Theory]
    [InlineData("Google Pixel 3", 50)]
    [InlineData("Google Pixel 6", 0)]
    [InlineData("google pixel", 50)]
    [InlineData("samsung SM-G977U", 0)]
    [InlineData("HUAWEI MAR-LX1M", 0)]
    [InlineData("Linux X64", 50)]
    public void Some_models_need_no_room_above_the_canvas(string model, float expected) => Assert.Equal(expected, Hollyrest.Device.GetHeaderShift(model));
}
