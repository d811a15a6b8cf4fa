namespace Hollyrest;

public class MessagePopup : MessagePanel;
