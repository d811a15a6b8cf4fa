using Kinloft.Common.Modules.ConfigEditor.Attributes;

namespace SharedModel.Tests.ConfigEditor;

public class EditorTypeTests
{
    public static readonly string[] Kinds = ["tulip", "rose"];
    public static readonly string[] NoKinds = [];

    public static TheoryData<ConfigEditorAttribute, string> Editors => new()
    {
        { new ConfigEditorAttribute("X", null, "B"), "X::::B" },
        { new ConfigEditorAttribute("X"), "X" },
        { new ColorAttribute(), "Color" },
        { new CommodityKeyAttribute("seeds"), "CommodityKey::seeds" },
        { new AutoConfigSelectorListAttribute("quest"), "List:AutoConfigSelector::quest" },
        { new GoalSelectorAttribute("Kind", true), "GoalSelector::Kind::true" },
        { new AutoGenRecordSelectorAttribute(typeof(EditorTypeTests), "Name", "Id"), "AutoGenRecordSelector::EditorTypeTests::Name::Id" },
        { new FileUploadAttribute("key", "sub", "png", 5), "FileUpload::sub::png::5000000" },
        { new FileUploadAttribute("key", "sub", "png", -3), "FileUpload::sub::png::0" },
        { new LocalizedImageUploadAttribute(), "LocalizedImageUpload::100000000" },
        { new LocalizedImageUploadAttribute(3000), "LocalizedImageUpload::3000000000" },
        { new ImageUploadAttribute("key"), "ImageUpload" },
        { new ImageUploadAttribute(0, 0, 2048, 2048), "ImageUpload::::::::2048::2048" },
        { new ImageUploadAttribute(100, 100, 0, 0), "ImageUpload::::100::100::::" },
        { new RestrictedDynamicTypeAttribute(typeof(int), typeof(EditorTypeTests), nameof(Kinds)), "RestrictedDynamicType::Int32::[\"tulip\",\"rose\"]" },
        { new RestrictedDynamicTypeAttribute(typeof(int), typeof(EditorTypeTests), nameof(NoKinds)), "RestrictedDynamicType::Int32" },
    };

    [Theory, MemberData(nameof(Editors), DisableDiscoveryEnumeration = true)]
    public void The_editor_finds_every_part_in_its_place(ConfigEditorAttribute attribute, string expected) => Assert.Equal(expected, attribute.EditorType);
}
