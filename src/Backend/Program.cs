var app = WebApplication.CreateSlimBuilder(args).Build();
app.Run("http://127.0.0.1:5470");
