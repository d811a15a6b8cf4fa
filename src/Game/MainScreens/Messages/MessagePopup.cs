namespace Hollyrest;

public class MessagePopup : MessageBox;
