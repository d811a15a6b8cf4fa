using Hollyrest.Backend.Telephone;

public class PhoneNumbersTests
{
    [Theory]
    [InlineData("0170 1234567", "49", "491701234567")]
    [InlineData("0049 170/1234567", "1", "491701234567")]
    [InlineData("+49 (0)170 1234567", "1", "491701234567")]
    [InlineData("\u202A+49 170 1234567\u202C", "1", "491701234567")]
    [InlineData("07797 123456", "44-1534", "447797123456")]
    [InlineData("555 0123", "1-787", "17875550123")]
    public void A_number_is_the_same_however_people_write_it(string written, string country, string number) =>
        Assert.Equal(number, PhoneNumbers.Normalize(written, country));
}
