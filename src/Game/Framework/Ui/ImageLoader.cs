namespace Hollyrest.Framework.Ui;

public class ImageLoader : Layout;
