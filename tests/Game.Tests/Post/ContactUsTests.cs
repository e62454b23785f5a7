/*
 * Checks the help questions and their answers: a good configuration is loaded and then a damaged
 * one, which must be refused whole with a single complaint, and links in an answer are made from
 * web addresses alone.
 */
namespace Willowmend.Game.Tests.Post;

public class ContactUsTests : RuntimeTest
{
    const string Good = """
        {
          "faq": [{ "id": 0, "answer": "hello", "androidQuestionList": [7, 8] }, { "id": 7, "question": "why", "answer": "none" }],
          "i18n": [{ "key": "hello", "en": "Hello" }, { "key": "why", "en": "Why?" }]
        }
        """;

    [Theory]
    [InlineData("")]
    [InlineData("null")]
    [InlineData("{}")]
    [InlineData("""{ "faq": [{ "id": 1 }, { "id": 1 }], "i18n": [] }""")]
    [InlineData("""{ "faq": [], "i18n": [{ "key": "hello" }, { "key": "hello" }] }""")]
    public void Damaged_questions_leave_the_old_ones_whole(string damaged)
    {
        var questions = ContactUsConfigManager.Instance;
        questions.InitConfigForString(Good);

        questions.InitConfigForString(damaged);
        Assert.Contains("damaged", Assert.Single(Complaints));
        Complaints.Clear();

        // The answer "none" of row 7 has no translation and 8 has no row, so both answers are
        // empty, and the list [7, 8] comes back as 7 alone.
        Assert.Equal(("Hello", "Why?", "", ""), (questions.GetAnswer(0), questions.GetQuestion(7), questions.GetAnswer(7), questions.GetAnswer(8)));
        Assert.Equal([7], questions.GetQuestions(0).Select(row => row.Id));
    }

    [Fact]
    public void Answers_lead_to_web_addresses_and_nowhere_else()
    {
        var text = UIPopupContactUsController.WithLinks("See https://a.example/b?c=1, <a href=file:///etc/passwd>this</a> and http://d.example. Or https://a.example/e#f. または https://a.example/gを見て。");

        // Cutting at each link's start leaves its address in front of the next ">". The word
        // joiner in the typed tag keeps that one from counting as a link.
        Assert.Equal(["https://a.example/b?c=1", "http://d.example", "https://a.example/e#f", "https://a.example/g"], text.Split("<a href=")[1..].Select(part => part.Split('>')[0]));
        Assert.Contains("<\u2060a href=file", text);
    }
}
