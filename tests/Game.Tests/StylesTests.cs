using Stage;

public class StylesTests : StageTest
{
    const string Page = """
        <Image color="paper">
          <Column padding="32 56" spacing="24" stretch="true" margin="0">
            <Row spacing="14" align="left">
              <Ring size="64 64" thickness="6" fillAmount="0.6" color="leaf" trackColor="track"><Label text="12" size="24" bold="true" align="center"/></Ring>
              <Object style="pill" icon="Water" color="water"><Label text="48" size="24" bold="true"/></Object>
              <Object style="pill" icon="Flower" color="sun"><Label text="12 450" size="24" bold="true"/></Object>
              <Object style="pill" icon="Diamond" color="gem"><Label text="385" size="24" bold="true"/></Object>
            </Row>
            <Label style="title" text="Today's gardens"/>
            <Column style="card" padding="28" spacing="16">
              <Row spacing="12" align="left">
                <Object style="chip" text="Daily" color="leaf" ink="white"/>
                <Object style="chip" text="Temperate" icon="Close"/>
              </Row>
              <Label style="heading" text="A Path to the Bench"/>
              <Label style="quiet" text="Temperate spring in Kent"/>
              <Object style="progress" amount="0.7"/>
              <Object style="progress" amount="1" color="bloom"/>
              <Row spacing="16" align="left">
                <Button style="primary" text="Design"/>
                <Button style="secondary" text="Later" icon="ClockOutline"/>
                <Button style="round" icon="EmailOutline"/>
              </Row>
            </Column>
            <Column style="card" padding="28" spacing="16" stretch="true">
              <Row spacing="16" align="left"><Toggle style="switch"/><Toggle style="switch" isOn="true"/></Row>
              <Slider style="slider" value="0.4"/>
              <TextField style="field" hint="Your garden's name"/>
              <TextField style="field" text="Émile's tulips"/>
              <Button style="primary" text="Claim" icon="Gift" colors="bloomLight bloom"/>
            </Column>
          </Column>
          <Object style="popup" position="0 -560">
            <Image size="200 120" color="meadow" radius="24"/>
            <Label style="heading center" text="A gift has arrived"/>
            <Button style="primary" text="Thanks"/>
          </Object>
        </Image>
        """;

    [Fact]
    public void A_page_of_all_styles_can_be_drawn()
    {
        var canvas = Canvas.Create();
        Templates.Parse(Page)!.Copy(canvas.Object);
        Loop.Step();
        canvas.SavePng(Path.Combine(AppContext.BaseDirectory, "artifacts", "styles.png"), 750, 1624);
    }
}
