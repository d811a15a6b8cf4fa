using System.Text;
using Stage;

public class VCardContactsTests
{
    [Fact]
    public void Cards_of_phones_and_mail_programs_are_read()
    {
        var contacts = VCardContacts.Read(
            """
            BEGIN:VCARD
            VERSION:3.0
            N:Okafor;Theo;;;
            FN:Theo Okafor
            item1.TEL;TYPE=CELL:+44 7700 900003
            TEL;TYPE="home,voice":(020) 7946-0001
            EMAIL:theo@example.com
            NOTE:Likes roses\, and a long
              line that goes on
            END:VCARD
            BEGIN:VCARD
            VERSION:2.1
            N;CHARSET=UTF-8;ENCODING=QUOTED-PRINTABLE:M=C3=BCller;J=
            =C3=B6rg;;;
            TEL;CELL:0170 1234567
            END:VCARD
            BEGIN:VCARD
            VERSION:4.0
            FN:Mei
            TEL;VALUE=uri:tel:+1-555-0100;ext=5
            END:VCARD
            BEGIN:VCARD
            FN:Nobody
            END:VCARD
            """);
        Assert.Equal(["Theo Okafor: +44 7700 900003, (020) 7946-0001", "Jörg Müller: 0170 1234567", "Mei: +1-555-0100"],
            contacts.Select(static one => $"{one.Name}: {string.Join(", ", one.Phones)}"));
    }

    /// Some mail programs and older phones write ISO 8859-1 instead of UTF-8.
    [Theory, InlineData("utf-8"), InlineData("iso-8859-1")]
    public async Task Names_are_read_whatever_their_letters_are_made_of(string letters)
    {
        string before = VCardContacts.Folder, folder = VCardContacts.Folder = Directory.CreateTempSubdirectory().FullName;
        var encoding = Encoding.GetEncoding(letters);
        string quoted = string.Concat(encoding.GetBytes("María").Select(static one => $"={one:X2}"));
        File.WriteAllBytes(Path.Combine(folder, "all.vcf"), encoding.GetBytes($"""
            BEGIN:VCARD
            FN:Åsa Müller
            TEL:1
            END:VCARD
            BEGIN:VCARD
            FN;ENCODING=QUOTED-PRINTABLE:{quoted}
            TEL:2
            END:VCARD
            """));
        Assert.Equal(["Åsa Müller", "María"], (await new VCardContacts().Fetch()).Select(static one => one.Name));
        VCardContacts.Folder = before;
        Directory.Delete(folder, recursive: true);
    }
}
